using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Meta.Heroes;

// TODO: a beginning: without caption, colours and the synergy behind the badge.

/// <summary>The badge of a race or a class in canvases.</summary>
public sealed class RaceClassElement : SceneNode
{
    private const float Faded = 0.5f;

    // From the blueprint.
    private CanvasImage mainIcon = null!;
    private SceneItem? summonStateController;

    /// <summary>Where hints about the synergy hang.</summary>
    public Transform SynergyEffectPos = null!;

    public void Init(Race race, bool locked, bool isFaded) => Show("race_" + race, locked, isFaded);

    public void Init(Class monsterClass, bool locked, bool isFaded) => Show("class_" + monsterClass, locked, isFaded);

    public void Init(SynergyData synergy, bool locked) => Show(
        synergy.IsSynergyDataForClass() ? "class_" + synergy.synergyForClass : "race_" + synergy.synergyForRace, locked, isFaded: false);

    /// <summary>Marks what is only summoned: it counts for no synergy.</summary>
    public void SetLocked(bool locked)
    {
        if (summonStateController != null)
            summonStateController.SetActive(locked);
    }

    private void Show(string sprite, bool locked, bool isFaded)
    {
        mainIcon.Sprite = AtlasesCollectionLoader.GetSpriteByName(sprite.ToLowerInvariant());
        mainIcon.Color = Color.White.WithAlpha(locked || isFaded ? Faded : 1);
    }
}
