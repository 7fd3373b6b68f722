using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Battle.Screens.Labels;

/// <summary>A changed number that rises and fades, for canvases.</summary>
[DefaultBlueprint("Blueprints/CanvasElements/StatFlyText")]
public sealed class StatFlyText : SceneNode
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger"), BattleTrigger = Animator.Hash("BattleTrigger");

    // From the blueprint, whose animation switches the text off at its end.
    public CanvasText text_TF = null!;
    private Animator animator = null!;
    private Color _colorGreen = Color.White;
    private Color _colorRed = Color.White;

    private bool _isPooled = true;

    /// <summary>Replaces a text that is still rising from the same object: several would cover each other.</summary>
    /// <param name="withPercent">The change is a percentage, with one decimal.</param>
    public static void Show(SceneNode parentObj, float text, bool inBattle, bool withPercent)
    {
        parentObj.GetInChildren<StatFlyText>().Live()?.OnShown();
        BlueprintCreator.CreateDefault<StatFlyText>(parentObj, usePool: true).Live()?.Init(text, inBattle, withPercent);
    }

    public void Init(float text, bool inBattle, bool withPercent)
    {
        Transform.LocalPosition = default;
        var rounded = MathF.Round(text, withPercent ? 1 : 0);
        // Never "-0".
        text_TF.Text = (text > 0 ? "+" : "") + MyUtil.GetShortNumberString(rounded == 0 ? 0 : rounded) + (withPercent ? "%" : "");
        text_TF.Color = text > 0 ? _colorGreen : _colorRed;
        _isPooled = false;
        animator.SetTrigger(inBattle ? BattleTrigger : ShowTrigger);
    }

    /// <summary>Returns the text to its pool. Further calls do nothing.</summary>
    public void OnShown()
    {
        if (this == null || _isPooled)
            return;
        _isPooled = true;
        InstantiateHelper.Push(this);
    }

    protected override void OnDisabled()
    {
        if (!_isPooled)
            Initializer.OnNextUpdate(OnShown); // a routine could not begin while the game closes
    }
}
