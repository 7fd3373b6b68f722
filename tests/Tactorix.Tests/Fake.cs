using System.Reflection;

namespace Tactorix.Tests;

/// <summary>Stands in for a wide interface of which a test needs a few members.</summary>
public class Fake : DispatchProxy
{
    private Dictionary<string, Func<object?[], object?>> _answers = [];

    /// <summary>Members by name, with what they answer; any other member throws.</summary>
    public static T Of<T>(params (string Member, Func<object?[], object?> Answer)[] answers)
        where T : class
    {
        var fake = Create<T, Fake>();
        ((Fake)(object)fake)._answers = answers.ToDictionary(a => a.Member, a => a.Answer);
        return fake;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? args) =>
        _answers.TryGetValue(method!.Name.Replace("get_", ""), out var answer) ? answer(args!) : throw new NotImplementedException(method.Name);
}
