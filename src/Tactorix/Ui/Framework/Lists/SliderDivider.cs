using Tactorix.Config.Texts;

namespace Tactorix.Ui.Framework.Lists;

/// <summary>A heading between the entries of a list. It can have a double that shows in its place, outside the list's clip.</summary>
public sealed class SliderDivider : SceneNodeExt
{
    // From the blueprint.
    private LabelWidget Text = null!;
    private SpriteWidget BG = null!;
    private Panel Panel = null!;
    private float DividerDragOffset;

    private SliderDivider? DependentDivider;

    /// <summary>Stays as it is.</summary>
    public bool DividerDisabled { get; set; }

    public string GetText => Text.Text;

    public float GetDragOffset => DividerDragOffset;

    public void Init(string text) => SetText(text);

    public void SetText(string newText)
    {
        Localization.Localize(Text, newText);
        if (DependentDivider != null)
            DependentDivider.SetText(newText);
    }

    /// <summary>Makes the other divider mirror this one. It is removed together with this one.</summary>
    public void SetDependentDivider(SliderDivider? dependentDivider)
    {
        if (dependentDivider == null)
            return;
        DependentDivider = dependentDivider;
        RegisterOnDestroy(_ =>
        {
            if (dependentDivider != null)
                Destroy(dependentDivider.Owner);
        });
        UpdateDependentDividerPosition();
        Text.Alpha = 0;
        BG.Alpha = 0;
    }

    public void UpdateDependentDividerPosition()
    {
        if (DependentDivider != null)
            DependentDivider.Transform.Position = Transform.Position;
    }

    public void SetIsActiveState(bool isActive)
    {
        if (DividerDisabled)
            return;
        Owner.SetActive(isActive);
        if (DependentDivider != null)
            DependentDivider.Owner.SetActive(isActive);
    }

    public void IncreasePanelDepth() => Panel.DepthDelta++;
}
