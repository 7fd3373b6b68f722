/*
 * Fills the unit window from fields that an Init overload has already set. Fill stores the
 * callback, controller and match, subscribes through Follow, and then draws the name, equipment,
 * stats, bars, stars, card and price. UpdateStats, UpdateBars and ShowManaColor run again later,
 * when the unit reports a change. The numbers come from _fieldUnit when there is one and from the
 * base values of _monsterData otherwise, so _monsterData must be set before Fill runs.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.GameConstants;
using Tactorix.Match;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Tooltips;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Battle.Screens.UnitInfo;

// Contents of the window.
public sealed partial class BattleMonsterInfo
{
    private static string Text(float number) => number.ToString("0", CultureInfo.InvariantCulture);

    /// <summary>
    /// Both Init overloads call this after Reset and after setting the unit, monster and field
    /// controller they have. Follow subscribes to whatever those fields hold, so setting them later
    /// would leave the window without updates.
    /// </summary>
    private void Fill(Action? onSellMonster, ITurnController turnController, bool unitInHand)
    {
        _onSellMonster = onSellMonster;
        _turnController = turnController;
        _unitInHand = unitInHand;
        // Has to be set before UpdateSellButtonState, which finds the local player through it.
        // Without a match there is no seller and the sell button stays hidden.
        _match = Locator.GetService<IBattleController>()?.GetCurrentMatch();
        Follow();
        if (isShown)
            HintHider.HideAllActiveHints();
        var (monster, mode) = (_monsterData!, turnController.ModeDataProvider);
        ShowName(monster, mode);
        ShowEquipment(monster, mode);
        // The status events report only later changes, so a silence already on the unit must be
        // read here. Without a unit the comparison is false and the normal gradient is used.
        ShowManaColor(_fieldUnit?.HasStatus(StatusSkillType.Silence) == true);
        UpdateStats();
        UpdateBars();
        UpdateStars(monster);
        _monsterCard.Init(monster, VisualOptions.HideMonsterPromote | VisualOptions.DisablePimps);
        _sellPriceLabel.Text = "+" + Text(MonsterDataUtils.GetSellingPrice(monster));
        UpdateSellButtonState();
        _skillController.InitSkill(monster);
    }

    private void OnLocalize()
    {
        // Before the first Init there is no text to translate. Reset keeps _monsterData, so a
        // hidden window can still be translated.
        if (_monsterData == null)
            return;
        _nameLabel.Text = _monsterData.GetName();
        _skillController.InitSkill(_monsterData);
    }

    private void ShowName(MonsterData monster, IModeDataProvider mode)
    {
        _nameLabel.Text = monster.GetName();
        _nameLabel.Color = RarityColorsController.Instance.Live()?.GetLetterColor(monster.rarity) ?? Color.White;
        _raceIcon.SetLocked(IsSummon);
        _classIcon.SetLocked(IsSummon);
        _raceIcon.Init(monster.race, locked: false, isFaded: false);
        _classIcon.Init(monster.monsterClass, locked: false, isFaded: false);
        var hasSynergies = mode.GetSynergyToUse() != SynergyType.No;
        _raceIcon.Owner.SetActive(hasSynergies);
        _classIcon.Owner.SetActive(hasSynergies);
        var hasLevel = mode.UsePromotes() && !IsSummon;
        _level.Owner.SetActive(hasLevel);
        if (!hasLevel)
            return;
        _level.SetLevelText(Text(monster.promote_num));
        _level.UpdateFoilEffect(monster.IsFoiled && mode.UseFoil());
    }

    private void ShowEquipment(MonsterData monster, IModeDataProvider mode)
    {
        _inventoryContainer.SetActive(mode.UseEquip() && !IsSummon);
        _magicEquipIcon.SetActive(mode.UseEquip() && monster.EquippedItems.Any(item => item is MagicEquipData));
        if (!mode.UseEquip())
            return;
        for (var i = 0; i < _monsterSlots.Count; i++)
            _monsterSlots[i].Init(monster.GetItemForSlot(i + 1), monsterIdChanged: true, monster); // slots count from 1
    }

    private void UpdateStars(MonsterData monster)
    {
        // At the top grade the single general star replaces both rows. With a top of 4 and rows of
        // three, grade 2 lights _stars 0 and 1 and _emptyStars 2, while grade 4 turns both rows
        // off. A summon shows no stars at all.
        var top = Locator.Require<IConstants>().star_monsters_count;
        var (isTop, grade) = (monster.starGrade >= top, monster.starGrade);
        _generalStar.SetActive(isTop && !IsSummon);
        for (var i = 0; i < _stars.Count; i++)
            _stars[i].SetActive(!isTop && !IsSummon && i < grade);
        for (var i = 0; i < _emptyStars.Count; i++)
            _emptyStars[i].SetActive(!isTop && !IsSummon && i >= grade);
    }

    private void UpdateStats()
    {
        if (_fieldUnit != null)
            _monsterStatsFrame.Init(_fieldUnit);
        else
            _monsterStatsFrame.Init(_monsterData!, isMonsterInfo: false);
    }

    private void UpdateBars()
    {
        ShowBar(StatType.Health, _healthSlider, _healthLabel);
        var hasMana = Full(StatType.Mana) > 0;
        _manaBar.SetActive(hasMana);
        if (hasMana)
            ShowBar(StatType.Mana, _manaSlider, _manaLabel);
    }

    /// <summary>
    /// The label rounds up, so a unit with 0.2 health left shows 1 and not 0, while the bar uses
    /// the exact ratio. Health of 249.3 out of 600 gives "250/600" and a fill of 0.4155. An offer
    /// has no current value and is shown full.
    /// </summary>
    private void ShowBar(StatType stat, CanvasImage bar, CanvasText label)
    {
        var full = Full(stat);
        var current = _fieldUnit == null ? full : MathF.Max(0, _fieldUnit.GetCurrentValue(stat));
        label.Text = $"{Text(MathF.Ceiling(current))}/{Text(MathF.Ceiling(full))}";
        // A full value of 0 gives an empty bar instead of a division by zero.
        bar.FillAmount = full > 0 ? current / full : 0;
    }

    private float Full(StatType stat) => _fieldUnit?.GetStatValue(stat) ?? _monsterData!.GetBaseStatValue(stat);

    private void ShowManaColor(bool isSilenced) => _manaSliderGradient.Gradient = isSilenced ? _silencedGradient : _manaGradient;
}
