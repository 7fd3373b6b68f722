using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;
using Tactorix.Meta.Quests;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>
/// The synergies of one board. Their skills belong to a source for each side and not to units; each skill's own
/// trigger and filters decide when it acts and on which units. Synergies do not change during a fight.
/// </summary>
/// <param name="turnController">The match's turns; without it no warlords and hands are counted.</param>
public abstract class SynergyControllerBase(IFieldController fieldController, ITurnController? turnController, bool useWarlordSynergy)
    : SynergyControllerCore(useWarlordSynergy), ISynergyController
{
    private readonly SynergySource _leftSource = new(ArmySide.Left, fieldController);
    private readonly SynergySource _rightSource = new(ArmySide.Right, fieldController);

    public event Action? OnUpdated;

    public IFieldController GetFieldController() => fieldController;

    public IReadOnlyList<WarlordSynergyData> GetWarlordSynergyData() => WarlordSynergyDataHelper.WarlordSynergyDataList;

    public List<IFieldUnit> GetUnitsForSynergy(SynergyData synergy, ArmySide side) =>
        [.. fieldController.GetAllUnits().Where(unit => unit.GetSide() == side && FightUtils.IsFitForSynergy(unit, synergy))];

    public void UpdateSynergies()
    {
        fieldController.SynergyPreview.Stop();
        SynergisticMonstersData = CountMonsters();
        var isLeftFirst = fieldController.FirstSide == ArmySide.Left;
        InitSide(isLeftFirst ? _leftSource : _rightSource);
        InitSide(isLeftFirst ? _rightSource : _leftSource);
        fieldController.SynergyPreview.Start();
        OnUpdated?.Invoke();
    }

    public void StartBattle()
    {
        if (turnController != null && fieldController.GetVisual() is { IsPersistentInstance: true })
            TellQuests(turnController.ModeDataProvider);
        fieldController.SynergyPreview.Stop();
    }

    public virtual void StopBattle()
    {
        _leftSource.StopTriggers();
        _rightSource.StopTriggers();
    }

    protected abstract SynergisticMonstersData CountMonsters();

    protected IParticipant? SafeGetParticipant(ArmySide side)
    {
        var phase = turnController?.GetCurrentPhase();
        return (side == ArmySide.Left ? phase?.GetPlayerController() : phase?.GetOpponentController())?.GetParticipant();
    }

    private void InitSide(SynergySource source)
    {
        source.StopTriggers(); // the old skills must not react once the new ones are listening
        source.Init(GetSynergyForArmy(source.GetSide(), SafeGetParticipant(source.GetSide())?.GetInfo()?.GetWarlordStaticData()));
    }

    private void TellQuests(IModeDataProvider mode)
    {
        var active = GetData(ArmySide.Left).Where(synergy => synergy.active).ToList();
        if (active.Count > 0)
            Locator.GetService<IBattleQuests>()?.RegisterDelayed(QuestType.SynergyActivation, 1, active, mode);
    }
}
