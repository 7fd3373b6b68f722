using System.Text.Json;

namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>An action that the table "Tutorial" can name. <see cref="TutorialActionFabric"/> makes them.</summary>
public abstract class TutorialAction(TutorialActionType type) : ITutorialAction
{
    public virtual bool IsProlongedAction => false;

    /// <summary>What the table wrote for it; null for types that need nothing.</summary>
    internal virtual object? Record => null;

    /// <summary>What it points at.</summary>
    internal virtual ObjectRelativePosition? Target => null;

    /// <summary>Whether it speaks or dims the screen at the moment, or waits for any tap.</summary>
    internal virtual bool IsInTheWay => false;

    public abstract void Execute();

    public virtual void Dispose()
    {
    }

    public TutorialActionData CreateActionData() => new()
    {
        Type = type,
        Attributes = Record is { } record ? JsonSerializer.SerializeToElement(record, MyUtil.JsonSerializeSettings) : default,
    };
}

/// <summary>An action with settings. Their record is a nested class <c>Attributes</c>, whose members are the table's words.</summary>
/// <param name="attributes">The settings as JSON.</param>
public abstract class TutorialAction<TAttributes>(TutorialActionType type, string attributes) : TutorialAction(type)
    where TAttributes : class
{
    /// <summary>Null when the table gives none, which most types can't run without.</summary>
    protected TAttributes? GivenData => field ??= MyUtil.JsonStringToObject<TAttributes>(attributes);

    protected TAttributes Data => GivenData ?? throw new InvalidOperationException($"{GetType().Name} needs attributes");

    internal sealed override object? Record => GivenData;

    public override string ToString() => MyUtil.ToJson(GivenData);
}
