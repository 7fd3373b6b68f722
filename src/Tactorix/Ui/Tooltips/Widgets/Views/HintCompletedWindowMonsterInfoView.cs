/*
 * Fills a card of fixed size from one monster's data. InitContents sets each part anew, including
 * the parts that it hides, so the same card can be filled again for another monster. OnEnabled and
 * OnDisabled change which windows receive input for as long as the card is up.
 */
using System.Numerics;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Portraits;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Ui.Tooltips.Widgets.Views;

/// <summary>A monster's card with its bars, stats and skill.</summary>
public sealed class HintCompletedWindowMonsterInfoView : HintView<HintCompletedWindowMonsterInfoModel>
{
    // From the blueprint.
    private readonly List<SceneItem> _stars = [];
    /// <summary>
    /// The two fields ending in Tf are the number labels of the bars; ShowFull takes each together
    /// with its slider.
    /// </summary>
    private LabelWidget _name = null!, _manaSliderTf = null!, _hpSliderTf = null!;
    private SpriteWidget _frame = null!, _monsterIcon = null!;
    private RaceClassElementWdgt _race = null!, _class = null!;
    private UnitLevelWdgt _level = null!;
    private SkillController _skillController = null!;
    private MonsterStatsFrame _currentStatFrame = null!;
    private WidgetSlider _manaSlider = null!, _hpSlider = null!;
    private SceneItem _manaInactiveContainer = null!;

    protected override void InitContents(HintCompletedWindowMonsterInfoModel model)
    {
        var monster = model.MonsterData;
        _name.Text = monster.GetName();
        // Without a live colour controller the name and the frame fall back to white.
        _name.Color = RarityColorsController.Instance.Live()?.GetLetterColor(monster.rarity) ?? Color.White;
        _frame.Color = RarityColorsController.Instance.Live()?.GetMonsterColor(monster.rarity) ?? Color.White;
        _race.Init(monster.race, locked: false, isFaded: false);
        _class.Init(monster.monsterClass, locked: false, isFaded: false);
        _level.Init(HintContents.Text(monster.promote_num), monster.IsFoiled);
        _skillController.InitSkill(monster, null, null);
        _currentStatFrame.Init(monster, isMonsterInfo: false);
        _stars.ShowFirst(monster.starGrade);
        var portrait = MonsterPortraitsLoaderWDGT.Instance.Live()?.GetPortrait(monster.GetPortraitSprite());
        // A missing portrait hides the icon, so that a refilled card does not keep the previous
        // monster's picture.
        _monsterIcon.Enabled = portrait != null;
        portrait?.ApplyToSprite(_monsterIcon);

        var mana = monster.GetBaseStatValue(StatType.Mana);
        ShowFull(_hpSlider, _hpSliderTf, monster.GetBaseStatValue(StatType.Health));
        ShowFull(_manaSlider, _manaSliderTf, mana);
        // The slider and its inactive counterpart exclude each other: mana 60 shows the slider,
        // mana 0 the container. Both are set each time, because the previous monster may have left
        // them the other way round.
        _manaSlider.Owner.SetActive(mana > 0);
        _manaInactiveContainer.SetActive(mana <= 0);
    }

    /// <summary>
    /// Independent of the model, so a blueprint that outgrows the card needs new numbers here.
    /// </summary>
    protected override Vector2 CalculateAbsoluteSize() => new(180, 210);

    /// <summary>The results below are a canvas, and would take the clicks on the card's buttons.</summary>
    protected override void OnEnabled() => WindowManager.instance.SetEventSystemState(WindowType.All);

    /// <summary>
    /// The counterpart of OnEnabled. Without it the input state set there would outlast the card.
    /// </summary>
    protected override void OnDisabled() => WindowManager.ListenToTop();

    private static void ShowFull(WidgetSlider bar, LabelWidget label, float value)
    {
        // Rounded up, so that a value above zero does not read as 0: 0.4 gives 1/1 and 99.2 gives
        // 100/100. The base value stands on both sides, hence the full bar.
        var text = HintContents.Text((int)MathF.Ceiling(value));
        label.Text = $"{text}/{text}";
        bar.Value = 1;
    }
}
