using System.Reflection;

namespace Tactorix.Tools.Harness;

/// <summary>Implements an interface of which a test needs little: it returns the configured values, and otherwise defaults.</summary>
public class Stub : DispatchProxy
{
    private Dictionary<string, object?> _answers = [];

    public static T Of<T>()
        where T : class => Create<T, Stub>();

    /// <param name="answers">Functions by member name. They get the arguments, and run at each call.</param>
    public static T Of<T>(params (string Member, Func<object?[], object?> Answer)[] answers)
        where T : class => Of<T>(Array.ConvertAll(answers, answer => (answer.Member, (object?)answer.Answer)));

    /// <param name="answers">Return values by member name. A function is called each time, and may take the arguments as an array.</param>
    public static T Of<T>(params (string Member, object? Answer)[] answers)
        where T : class
    {
        var stub = Create<T, Stub>();
        ((Stub)(object)stub)._answers = answers.ToDictionary(answer => answer.Member, answer => answer.Answer);
        return stub;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        var name = targetMethod!.IsSpecialName ? targetMethod.Name[(targetMethod.Name.IndexOf('_') + 1)..] : targetMethod.Name;
        if (_answers.TryGetValue(name, out var answer))
            return answer switch { Func<object?> live => live(), Func<object?[], object?> told => told(args ?? []), _ => answer };
        var type = targetMethod.ReturnType;
        return type.IsValueType && type != typeof(void) ? Activator.CreateInstance(type) : null;
    }
}
