/*
 * Connects the window's tooltips and equipment slots to their content. The lambdas read _fieldUnit
 * and _monsterData when they run, so Init can change the unit without binding anything again. One
 * Explain overload serves fixed texts; the other serves race and class, and gets its content from
 * SynergyModel. When SynergyModel returns null, the condition set for that tooltip is false.
 */
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Battle.Screens.UnitInfo;

// Tooltips of the window's blocks. They read their data when they open, so they always match the current unit.
public sealed partial class BattleMonsterInfo
{
    // From the blueprint; the buttons in the order of the slots.
    public HintSource _skillHintSource = null!;
    public List<CNVSButtonListener> _slotButtons = [];
    private HintSource _starsHintSource = null!;
    private HintSource _healthHintSource = null!;
    private HintSource _manaHintSource = null!;
    private HintSource _allStatsHintSource = null!;
    private HintSource _raceHintSource = null!;
    private HintSource _classHintSource = null!;

    /// <summary>
    /// Called from OnStarted, when a unit need not be set yet. Anything that depends on the shown
    /// unit therefore belongs inside a lambda.
    /// </summary>
    private void BindHints()
    {
        Explain(_healthHintSource, "#monster_info_HP_hint_title", "#monster_info_HP_hint_description");
        Explain(_manaHintSource, "#monster_info_MP_hint_title", "#monster_info_MP_hint_description");
        Explain(_starsHintSource, "#monster_info_stars_hint_title", "#monster_info_stars_hint_description");
        _allStatsHintSource.SetModelProvider<HintAttributeView, HintAttributeModel>(
            () => _fieldUnit != null ? new(_fieldUnit, useFoil: true) : new(_monsterData!, useFoil: true));
        _skillHintSource.SetModelProvider<HintMonsterInfoSkillView, HintMonsterInfoSkillModel>(() =>
            _skillController.Describe(_monsterData!, _fieldUnit));
        Explain(_raceHintSource, synergy => synergy.IsSynergyDataForRace() && synergy.synergyForRace == _monsterData!.race);
        Explain(_classHintSource, synergy => synergy.IsSynergyDataForClass() && synergy.synergyForClass == _monsterData!.monsterClass);
        // The race and class tooltips get the same pointer check inside Explain, joined there with
        // the test for a model.
        foreach (var source in new[] { _allStatsHintSource, _skillHintSource })
            source.SetCondition(HintSource.PointerIsNotMasked);
        // Zip pairs by index and stops at the shorter list, so a button without a slot gets no
        // handler. Each pass has its own slot variable, which its lambda keeps.
        foreach (var (button, slot) in _slotButtons.Zip(_monsterSlots))
            ButtonEventListener.SetFunctionToButton(button, () => OnSlotClick(slot));
    }

    private static void Explain(HintSource source, string title, string text) =>
        source.SetModelProvider<HintResourceView, HintTitleTextModel>(() => new(title, text));

    /// <summary>
    /// Returns the synergy's state on the unit's side, or a state without a level for offers and synergies that have not started.
    /// </summary>
    private HintBattleSynergyModel? SynergyModel(Func<SynergyData, bool> isMeant)
    {
        if (Seller is not { } local || SynergyDataHelper.SynergyDataList.FirstOrDefault(isMeant) is not { } synergy)
            return null;
        // An offer has no side to look up, so counted stays null and the next line builds an entry
        // with zeros. The same entry is used when the side's data does not contain this synergy.
        var counted = _fieldUnit == null ? null : _fieldController?.GetSynergyController().GetData(_fieldUnit.GetSide());
        return new(counted?.FirstOrDefault(data => data.synergy == synergy) ?? new(synergy, 0, 0, ArmySide.Left), local);
    }

    /// <summary>
    /// SynergyModel is called by the condition and again by the provider, so it must stay free of
    /// side effects.
    /// </summary>
    private void Explain(HintSource source, Func<SynergyData, bool> isMeant) => source
        .SetModelProvider<HintBattleSynergyView, HintBattleSynergyModel>(() => SynergyModel(isMeant))
        .SetCondition(() => HintSource.PointerIsNotMasked() && SynergyModel(isMeant) != null);

    /// <summary>
    /// An empty slot has no item to explain, so a click on it does nothing.
    /// </summary>
    private void OnSlotClick(MonsterSlot slot)
    {
        if (slot.Data is { } item)
            Locator.GetService<IEquipHints>()?.ShowHint(slot, item, _monsterData!);
    }
}
