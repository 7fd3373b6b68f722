namespace Tactorix.Ui.Framework.Pools;

/// <summary>Names the template from which the pools make a component of this class.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class DefaultBlueprintAttribute(string resourcePath) : Attribute
{
    public string Path { get; } = resourcePath;
}
