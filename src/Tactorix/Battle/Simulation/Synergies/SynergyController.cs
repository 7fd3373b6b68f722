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
public sealed class SynergyController : SynergyControllerCore, ISynergyController
{
    private readonly IFieldController _fieldController;
    private readonly ITurnController? _turnController;
    private readonly bool _withHand;
    private readonly SynergySource _leftSource;
    private readonly SynergySource _rightSource;
    private List<IUnitDataProvider>? _leftHand, _rightHand; // set from the start of a fight to its end

    /// <param name="turnController">The match's turns; without it no warlords and hands are counted.</param>
    /// <param name="withHand">Whether monsters in the hand are counted too.</param>
    public SynergyController(IFieldController fieldController, ITurnController? turnController, bool useWarlordSynergy, bool withHand)
        : base(useWarlordSynergy)
    {
        _fieldController = fieldController;
        _turnController = turnController;
        _withHand = withHand;
        _leftSource = new(ArmySide.Left, fieldController);
        _rightSource = new(ArmySide.Right, fieldController);
        fieldController.OnWillBattleStart += KeepHands;
    }

    public event Action? OnUpdated;

    public IFieldController GetFieldController() => _fieldController;

    public IReadOnlyList<WarlordSynergyData> GetWarlordSynergyData() => WarlordSynergyDataHelper.WarlordSynergyDataList;

    public List<IFieldUnit> GetUnitsForSynergy(SynergyData synergy, ArmySide side) =>
        [.. _fieldController.GetAllUnits().Where(unit => unit.GetSide() == side && FightUtils.IsFitForSynergy(unit, synergy))];

    public void UpdateSynergies()
    {
        _fieldController.SynergyPreview.Stop();
        SynergisticMonstersData = _withHand ? CountWithHands() : new SynergisticMonstersData(_fieldController.GetAllUnits());
        var isLeftFirst = _fieldController.FirstSide == ArmySide.Left;
        InitSide(isLeftFirst ? _leftSource : _rightSource);
        InitSide(isLeftFirst ? _rightSource : _leftSource);
        _fieldController.SynergyPreview.Start();
        OnUpdated?.Invoke();
    }

    public void StartBattle()
    {
        if (_turnController != null && _fieldController.GetVisual() is { IsPersistentInstance: true })
            TellQuests(_turnController.ModeDataProvider);
        _fieldController.SynergyPreview.Stop();
    }

    public void StopBattle()
    {
        _leftSource.StopTriggers();
        _rightSource.StopTriggers();
        _leftHand = _rightHand = null;
    }

    /// <summary>
    /// The last count comes when the armies have appeared. By then the player may have bought or sold monsters, but the result
    /// was computed with these.
    /// </summary>
    private void KeepHands()
    {
        _leftHand = GetHand(ArmySide.Left);
        _rightHand = GetHand(ArmySide.Right);
    }

    private List<IUnitDataProvider> GetHand(ArmySide side) => [.. GetParticipant(side)?.GetHand().Values ?? []];

    private void InitSide(SynergySource source)
    {
        source.StopTriggers(); // the old skills must not react once the new ones are listening
        source.Init(GetSynergyForArmy(source.GetSide(), GetParticipant(source.GetSide())?.GetInfo()?.GetWarlordStaticData()));
    }

    // A monster that is both on the board and in the hand counts once.
    private SynergisticMonstersData CountWithHands()
    {
        var monsters = new Dictionary<ArmySide, List<IUnitDataProvider>> { [ArmySide.Left] = [], [ArmySide.Right] = [] };
        foreach (var unit in _fieldController.GetAllUnits())
            if (unit.GetData() is { } data)
                monsters[unit.GetSide()].Add(data);
        monsters[ArmySide.Left].AddRange(_leftHand ?? GetHand(ArmySide.Left));
        monsters[ArmySide.Right].AddRange(_rightHand ?? GetHand(ArmySide.Right));
        return new SynergisticMonstersData(monsters);
    }

    private IParticipant? GetParticipant(ArmySide side)
    {
        var phase = _turnController?.GetCurrentPhase();
        return (side == ArmySide.Left ? phase?.GetPlayerController() : phase?.GetOpponentController())?.GetParticipant();
    }

    private void TellQuests(IModeDataProvider mode)
    {
        var active = GetData(ArmySide.Left).Where(synergy => synergy.active).ToList();
        if (active.Count > 0)
            Locator.GetService<IBattleQuests>()?.RegisterDelayed(QuestType.SynergyActivation, 1, active, mode);
    }
}
