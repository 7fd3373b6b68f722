namespace Tactorix.Battle.Screens.Labels;

/// <summary>A label that pops up over a unit.</summary>
public interface IBattleLabel<in TData>
{
    void Init(TData data);

    /// <summary>Called when the label's animation has ended and it can be reused.</summary>
    Action? Ended { set; }

    /// <summary>The text's transform. It is mirrored together with the label, so that only the movement appears mirrored.</summary>
    Transform GetScaleContainer();
}

/// <summary>A label with a text, which may be a fixed one.</summary>
public sealed class StringBattleLabel : SceneNode, IBattleLabel<string>
{
    // From the blueprint.
    private LabelWidget? label;
    private Transform scaleContainer = null!;

    public Action? Ended { get; set; }

    public void Init(string data)
    {
        if (label != null)
            label.Text = data;
    }

    public Transform GetScaleContainer() => scaleContainer;

    /// <summary>Called by the animator when the animation has ended.</summary>
    public void OnHidden() => Ended?.Invoke();
}
