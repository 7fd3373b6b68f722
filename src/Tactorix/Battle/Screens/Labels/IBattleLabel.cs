namespace Tactorix.Battle.Screens.Labels;

/// <summary>A label that pops up over a unit.</summary>
public interface IBattleLabel<in TData>
{
    void Init(TData data);

    /// <summary>Called when the label has been seen and may be used again.</summary>
    Action? Ended { set; }

    /// <summary>Mirrored together with the label's holder: so the movement is mirrored and the text is not.</summary>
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

    /// <summary>The animator has shown all of it.</summary>
    public void OnHidden() => Ended?.Invoke();
}
