using Tactorix.Meta.Equipment;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Meta.Forge.Altar;

/// <summary>What lives around the altar: the flames, the pot, and the two cooks beside it.</summary>
public sealed class ForgeScenery : SceneNode
{
    private const float LowestFlames = 0.8f, HighestFlames = 1.5f;
    private const float ShakeDegrees = 3, ShakeSeconds = 0.6f;
    private const int Shakes = 4;

    // From the blueprint.
    private Transform _flames = null!;
    private Transform _pot = null!;
    private List<AnimatedCNVSMonster> _cooks = [];
    private List<string> _cookNames = [];

    /// <summary>The flames grow with the grade.</summary>
    public void ShowHeat(CraftValueKey grade)
    {
        var rarities = (int)grade.rarity - 1 + (float)grade.inner_id / ActualEquipGrade.maxEquipInnerId;
        Tween.ScaleY(_flames, float.Lerp(LowestFlames, HighestFlames, rarities / (int)ItemRarity.Divine), 0.3f).SetEase(Ease.OutBack);
    }

    public void Celebrate()
    {
        Tween.Float(() => 0, Shake, 1, ShakeSeconds).SetEase(Ease.Linear).SetTarget(_pot);
        _cooks.ForEach(cook => cook.AnimateOnce("amaze"));
    }

    protected override void OnStarted()
    {
        foreach (var (cook, name) in _cooks.Zip(_cookNames))
            cook.SetAnimation(name, showAnimated: true, manualShow: false);
    }

    private void Shake(float share) => _pot.LocalEuler = new(0, 0, ShakeDegrees * (1 - share) * MathF.Sin(share * Shakes * MathF.Tau));
}

/// <summary>Fills a ring clockwise from its own top up to a hand that turns beside it, in the colour of another picture.</summary>
public sealed class TurnedFill : SceneNode
{
    // From the blueprint.
    private CanvasImage _fill = null!;
    private Transform _hand = null!;
    private Graphic _colorSource = null!;

    protected override void OnLateFrame()
    {
        _fill.FillAmount = (Transform.LocalEuler.Z - _hand.LocalEuler.Z + 720) % 360 / 360;
        _fill.Color = Color.Lerp(_colorSource.Color, Color.White, 0.3f);
    }
}
