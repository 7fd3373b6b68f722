/*
 * Supplies the canvas parts that PromoteBarBase drives through its overrides: texts, fill, colours
 * and the look of a bar that is ready for a level up. The fill lives in the image itself, so there
 * is no second copy to keep in step.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Ui.Effects.Pools;

namespace Tactorix.Meta.Heroes;

/// <summary>The promote bar of canvases.</summary>
public sealed class MonsterPromoteBar : PromoteBarBase
{
    // From the blueprint.
    private CanvasText _levelTF = null!;
    private CanvasText _progressTF = null!;
    private CanvasImage _bar = null!;
    private SceneItem _canLevelUpBar = null!, _canLevelUpArrow = null!;
    private SceneItem _baseLevelBar = null!;
    private SceneItem? _baseLevelArrow;
    private List<CanvasImage> _coloredSprites = [];
    private List<CanvasText> _coloredLabels = [];

    protected override float Fill
    {
        get => _bar.FillAmount;
        set => _bar.FillAmount = value;
    }

    /// <summary>Shines while the player's monster is foiled.</summary>
    public void UpdateFoilEffect(MonsterData data) => UpdateFoil(data, UiEffectManager.FoilEffectCnvsName);

    protected override void SetLevel(string text) => _levelTF.Text = text;

    protected override void SetCountText(string text) => Localization.Localize(_progressTF, text);

    protected override void SetCountShown(bool isShown) => _progressTF.Owner.SetActive(isShown);

    protected override void SetCountColor(Color color) => _progressTF.Color = color;

    /// <summary>
    /// The two looks exclude each other: the ready bar and arrow are on exactly when the base bar
    /// is off. The base arrow is optional in the blueprint, hence the guarded call.
    /// </summary>
    protected override void SetReadyLook(bool canLevelUp)
    {
        _canLevelUpBar.SetActive(canLevelUp);
        _canLevelUpArrow.SetActive(canLevelUp);
        _baseLevelBar.SetActive(!canLevelUp);
        _baseLevelArrow.Live()?.SetActive(!canLevelUp);
    }

    /// <summary>
    /// Works from each part's present colour and writes the result back, so the parts keep their
    /// different colours instead of sharing one.
    /// </summary>
    protected override void SetBrightness(float value)
    {
        foreach (var label in _coloredLabels)
            label.Color = MyUtil.SetV(label.Color, value);
        foreach (var sprite in _coloredSprites)
            sprite.Color = MyUtil.SetV(sprite.Color, value);
    }
}
