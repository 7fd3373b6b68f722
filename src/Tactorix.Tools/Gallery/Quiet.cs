using System.Reflection;

namespace Tactorix.Tools.Gallery;

/// <summary>Replaces a service that a scene needs but does not show: it does nothing and returns defaults.</summary>
public class Quiet : DispatchProxy
{
    public static T Of<T>()
        where T : class => Create<T, Quiet>();

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        var type = targetMethod!.ReturnType;
        return type == typeof(string) ? "" : type.IsValueType && type != typeof(void) ? Activator.CreateInstance(type) : null;
    }
}
