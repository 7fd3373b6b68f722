namespace Enginekit;

/// <summary>
/// A clone gets this field's value though no blueprint names it. Engine components mark all of their settable state so;
/// every unmarked field of a clone begins with its initial value.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class DataAttribute : Attribute;
