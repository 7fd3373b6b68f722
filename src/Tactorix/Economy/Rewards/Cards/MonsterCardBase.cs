using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>
/// What the monster cards of both toolkits share: they follow their monster, and hide parts of themselves for an unknown one.
/// </summary>
public abstract class MonsterCardBase : LegendaryCard, IPooledCard
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");
    private static readonly int HideTrigger = Animator.Hash("HideTrigger");

    // From the blueprint.
    private readonly List<SceneItem> notRandomObjects = [];
    private Animator? _animator;
    protected SceneItem? newPimp;

    private bool _promoteBarEnabled;
    private Action? _onMonsterUpdated;

    /// <summary>The known monster that was shown last.</summary>
    public MonsterData? CurrentData { get; private set; }

    /// <summary>Only a rarity is shown.</summary>
    protected bool IsRandom { get; private set; }

    protected abstract Meta.Heroes.PromoteBarBase? PromoteBar { get; }

    public void SetPromoteBarActive(bool isActive)
    {
        _promoteBarEnabled = isActive;
        PromoteBar.Live()?.Owner.SetActive(isActive && !IsRandom);
    }

    /// <summary>The promote bar counts the received souls in.</summary>
    public void Animate(int soulsCount)
    {
        if (!IsRandom && CurrentData != null && PromoteBar.Live() is { } bar)
        {
            bar.Init(CurrentData, soulsCount, disableFade: true);
            bar.Animate(soulsCount, callback: null);
        }
        _animator.Live()?.SetTrigger(ShowTrigger);
        Animate();
    }

    public override void AnimateHide()
    {
        _animator.Live()?.SetTrigger(HideTrigger);
        base.AnimateHide();
    }

    /// <summary>Stops following the monster and gives the effects back.</summary>
    public void Dispose()
    {
        Follow(null);
        PushEffects();
        PromoteBar.Live()?.PushFoilEffect();
    }

    public void SetFrameColor(Rarity rarity, bool isRandom)
    {
        PaintFrame(RarityColorsController.Instance.Live()?.GetMonsterColor(rarity) ?? Color.White);
        SetLegendary(rarity == Rarity.LEGENDARY && !isRandom);
    }

    protected override void OnDestroyed() => Follow(null);

    protected abstract void PaintFrame(Color color);

    /// <summary>Shows the current monster again, after it has changed.</summary>
    protected abstract void Refresh(MonsterData monster);

    protected void Follow(MonsterData? monster)
    {
        if (monster == CurrentData)
            return;
        _onMonsterUpdated ??= OnMonsterUpdated;
        CurrentData?.OnUpdated -= _onMonsterUpdated;
        CurrentData = monster;
        monster?.OnUpdated += _onMonsterUpdated;
    }

    protected void SetRandom(bool isRandom)
    {
        IsRandom = isRandom;
        foreach (var part in notRandomObjects)
            part.SetActive(!isRandom);
        SetPromoteBarActive(_promoteBarEnabled);
    }

    private void OnMonsterUpdated()
    {
        if (this == null)
            Follow(null); // destroyed without ever having been switched on
        else if (!IsRandom)
            Refresh(CurrentData!);
    }
}
