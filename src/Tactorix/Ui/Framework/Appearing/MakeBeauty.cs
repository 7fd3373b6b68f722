namespace Tactorix.Ui.Framework.Appearing;

/// <summary>Keeps its item out of sight for the first frames after it is switched on, until layout and content have settled.</summary>
/// <remarks>Not used yet. For blueprints whose layout can be seen settling.</remarks>
public sealed class MakeBeauty : SceneNodeExt
{
    private const float OffScreen = 10000;

    private float defaultY;
    private bool ignoreEnable;

    public int InitFrames { get; set; } = 2;

    // The ways to hide it.
    public bool Move { get; set; } = true;
    public bool DisableGO { get; set; }
    public bool HidePanelByAlpha { get; set; }

    protected override void OnEnabled()
    {
        if (ignoreEnable)
            return;
        if (Move)
        {
            ignoreEnable = true;
            defaultY = Transform.LocalPosition.Y;
            Transform.SetLocalY(OffScreen);
        }
        if (DisableGO)
            Owner.SetActive(false);
        SetPanelAlpha(0);
        Initializer.WaitForFramesCount(InitFrames, Reveal);
    }

    private void Reveal()
    {
        if (this == null)
            return;
        if (Move)
            Transform.SetLocalY(defaultY);
        ignoreEnable = true; // this is no new round
        if (DisableGO)
            Owner.SetActive(true);
        ignoreEnable = false;
        SetPanelAlpha(1);
    }

    private void SetPanelAlpha(float alpha)
    {
        if (HidePanelByAlpha && Get<Panel>() is { } panel)
            panel.Alpha = alpha;
    }
}
