using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Meta.Heroes;

/// <summary>The badge of a race or a class, in either toolkit.</summary>
public abstract class RaceClassBadge : SceneNode
{
    // From the blueprint.
    private SceneItem? raceContainer, classContainer;
    private RaceClassSummonState? summonStateController;
    private Color lockedColor = Color.White.WithAlpha(0.5f);
    private float valueVofColor = 0.3f;

    private Class? _class;
    private Race? _race;

    public RaceClassSummonState? SummonStateController => summonStateController;

    /// <exception cref="ArgumentException">The visual table lacks the class; the badge stays as it is.</exception>
    public void Init(Class monsterClass, bool locked, bool isFaded)
    {
        var info = ClassInfoHelper.GetClassInfo(monsterClass) ?? throw new ArgumentException("Cant find info for class " + monsterClass);
        _class = monsterClass;
        _race = null;
        Show(info.sprite, info.color, locked, isFaded);
        summonStateController.Live()?.UpdateState(monsterClass);
    }

    /// <exception cref="ArgumentException">The visual table lacks the race; the badge stays as it is.</exception>
    public void Init(Race race, bool locked, bool isFaded)
    {
        var info = RaceInfoHelper.GetRaceInfo(race) ?? throw new ArgumentException("Cant find info for race " + race);
        _class = null;
        _race = race;
        Show(info.sprite, info.color, locked, isFaded);
        summonStateController.Live()?.UpdateState(race);
    }

    /// <summary>Shows the race or class that the synergy is for.</summary>
    public void Init(SynergyData synergy, bool locked)
    {
        if (synergy.IsSynergyDataForClass())
            Init(synergy.synergyForClass, locked, isFaded: false);
        else
            Init(synergy.synergyForRace, locked, isFaded: false);
    }

    /// <summary>Shows the rarity's gem and changes nothing else.</summary>
    public void Init(Rarity rarity) =>
        SetSprite(MonsterDataUtils.GetGemSprite(rarity) is { Length: > 0 } gem
            ? gem
            : throw new ArgumentException("Cant find info for rarity " + rarity));

    public Class? GetClass() => _class;

    public Race? GetRace() => _race;

    /// <summary>The synergy of what is shown, or else the first of all; null before a race or a class has been shown.</summary>
    public SynergyData? GetSynergyData()
    {
        if (_class == null && _race == null)
            return null;
        var all = SynergyDataHelper.SynergyDataList;
        return all.FirstOrDefault(synergy => _class != null ? synergy.synergyForClass == _class : synergy.synergyForRace == _race)
            ?? all.FirstOrDefault();
    }

    /// <summary>That synergy with all its levels marked active, as tooltips explain it outside a fight.</summary>
    public SynergyExportData? GetWholeSynergy()
    {
        if (GetSynergyData() is not { } synergy)
            return null;
        var whole = new SynergyExportData(synergy, 0, 0, ArmySide.Left);
        for (var level = 1; level <= synergy.GetSynergyLevels().Count; level++)
            whole.AddActiveLevel(level);
        return whole;
    }

    protected abstract void SetSprite(string sprite);

    /// <param name="icon">The icons are painted in their own colours: this only dims them.</param>
    /// <param name="parts">For the coloured sprites and labels.</param>
    protected abstract void SetColors(Color icon, Color parts);

    protected virtual void UpdateCaption() { }

    private void Show(string sprite, Color color, bool locked, bool isFaded)
    {
        SetSprite(sprite);
        UpdateCaption();
        SetColors(Shade(Color.White), Shade(color));
        raceContainer.Live()?.SetActive(_race != null);
        classContainer.Live()?.SetActive(_class != null);

        Color Shade(Color own) => isFaded ? MyUtil.SetV(locked ? lockedColor : own, valueVofColor) : locked ? lockedColor : own;
    }
}
