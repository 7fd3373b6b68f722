/*
 * Supplies the widget parts that PromoteBarBase drives through its overrides, and adds control
 * over the foil's shine and a second level label for the promotion animation. That label is shown
 * only if the animation's start asks for it, and its end hides it again. Both ways of showing the
 * foil also restore the shine's full alpha, which SetAlpha or PlayToAlpha may have lowered.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Meta.Heroes;

/// <summary>The promote bar of widgets.</summary>
public sealed class MonsterPromoteBarWDGT : PromoteBarBase
{
    // From the blueprint.
    private LabelWidget Lvl_TF = null!;
    private LabelWidget Lvl_TF_Hiden = null!; // the old level, which leaves during a promotion
    private LabelWidget Progress_TF = null!;
    private SpriteWidget bar = null!;
    private SceneItem CanLevelUpContainer = null!, BaseLevelContainer = null!;
    private List<SpriteWidget> coloredSprites = [];
    private List<LabelWidget> coloredLabels = [];
    private EventAnimatorElement? eventAnimatorElement;
    /// <summary>
    /// Passed to FadeTo as the duration of PlayToAlpha.
    /// </summary>
    private float foilEffectAnimTime = 0.12f;

    protected override float Fill
    {
        get => bar.FillAmount;
        set => bar.FillAmount = value;
    }

    /// <summary>Shines while the player's monster is foiled.</summary>
    /// <param name="monsterInfo">Not used.</param>
    public void UpdateFoilEffect(MonsterData data, bool monsterInfo = false)
    {
        UpdateFoil(data, UiEffectManager.FoilEffectWdgtName);
        SetAlpha(1);
    }

    /// <summary>For a friend whose foil is known to be up to date.</summary>
    public void ShowFoil(MonsterData data)
    {
        // Picks the base class overload with the effect's name, so this is no recursion. Unlike
        // UpdateFoilEffect it doesn't go through UpdateFoil.
        ShowFoil(data, UiEffectManager.FoilEffectWdgtName);
        SetAlpha(1);
    }

    /// <summary>Of the foil's shine, which doesn't fade with the panel.</summary>
    public void SetAlpha(float alpha) => Foil.SetAlpha(alpha);

    /// <inheritdoc cref="SetAlpha"/>
    public void PlayToAlpha(float alpha) => Foil.FadeTo(alpha, foilEffectAnimTime);

    public void Dispose() => PushFoilEffect();

    /// <summary>
    /// Writes both labels, so the hidden one already holds this level if an animation shows it
    /// later.
    /// </summary>
    protected override void SetLevel(string text) => Lvl_TF.Text = Lvl_TF_Hiden.Text = text;

    protected override void SetCountText(string text) => Localization.Localize(Progress_TF, text);

    protected override void SetCountShown(bool isShown) => Progress_TF.Owner.SetActive(isShown);

    protected override void SetCountColor(Color color) => Progress_TF.Color = color;

    protected override void SetReadyLook(bool canLevelUp)
    {
        CanLevelUpContainer.SetActive(canLevelUp);
        BaseLevelContainer.SetActive(!canLevelUp);
    }

    protected override void SetBrightness(float value)
    {
        foreach (var label in coloredLabels)
            label.Color = MyUtil.SetV(label.Color, value);
        foreach (var sprite in coloredSprites)
            sprite.Color = MyUtil.SetV(sprite.Color, value);
        // The animator element holds a default colour of its own, apart from the lists above, so
        // it has to be adjusted too. It is optional in the blueprint.
        if (eventAnimatorElement != null)
            eventAnimatorElement.SetDefaulColor(MyUtil.SetV(eventAnimatorElement.DefaultColor, value));
    }

    protected override void OnAnimationStarted(int maxSouls, bool withHiddenLevel)
    {
        Lvl_TF_Hiden.Owner.SetActive(withHiddenLevel);
        UpdateCanLevelUpState(maxSouls, 0);
    }

    /// <summary>
    /// Brings the hidden label back in line with the visible one before it is switched off, so both
    /// hold the same level until the next promotion.
    /// </summary>
    protected override void OnAnimationEnded()
    {
        Lvl_TF_Hiden.Text = Lvl_TF.Text;
        Lvl_TF_Hiden.Owner.SetActive(false);
    }
}
