using System.Globalization;
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Equipment.Views;

/// <summary>
/// What the item hints of both toolkits share: a main copy, a second one for the item that is worn, and their coming and going.
/// </summary>
/// <typeparam name="T">The class itself.</typeparam>
public abstract class ItemHintCore<T> : SceneNode
    where T : ItemHintCore<T>
{
    private const float GuardSeconds = 0.2f;

    private static T? _instance, _playerItemInstance;

    private IEquipDataProvider? _data;
    private Tween? _tween;
    private WindowScript? _window; // below the hint, which closes with it
    private bool _holdsBackKey;
    private float _guardEnd;

    public static bool IsActive => _instance != null && _instance.Owner.ActiveSelf;

    /// <summary>True for a moment after the hint has closed, so that the closing click doesn't open the next one.</summary>
    public static bool Locked => _instance != null && Time.Now < _instance._guardEnd;

    // From the blueprint.
    private float _staticY = 30;
    private float _tweenAlphaTime, _tweenScaleTime;
    private Ease _tweenAlphaEase, _tweenScaleEase;
    private float _tweenScaleMult = 1;

    protected IEquipDataProvider Data => _data ?? throw new InvalidOperationException("The hint has not been shown");

    /// <summary>The monster that the hint is about.</summary>
    protected MonsterData? Monster { get; private set; }

    /// <summary>Whether this copy shows the item as worn.</summary>
    protected bool IsWorn { get; private set; }

    /// <summary>The stats of the worn item, when this copy is compared with it.</summary>
    protected IReadOnlyList<IPromoteEntity<float>>? CompareBoosts { get; private set; }

    /// <summary>The distance of each of two copies from the middle, in world units.</summary>
    protected abstract float PairOffset { get; }

    protected abstract Transform Scaled { get; }

    protected abstract float Alpha { get; set; }

    /// <summary>Closes both copies.</summary>
    public static void OnClose()
    {
        if (!IsActive)
            return;
        _instance!.Owner.SetActive(false);
        _playerItemInstance.Live()?.Owner.SetActive(false);
        _instance._guardEnd = Time.Now + GuardSeconds;
    }

    /// <param name="create">Creates an inactive copy. Gets whether it is the main one.</param>
    /// <param name="item">What to show.</param>
    /// <param name="monster">Whom it is shown for.</param>
    /// <param name="showOnPlayer">The item is the one that the monster wears.</param>
    /// <param name="shouldCompare">What the monster wears in the item's slot is shown on the left.</param>
    /// <param name="defaultMonster">The monster to compare for when none is given.</param>
    protected static void Show(
        Func<bool, T> create, IEquipDataProvider item, MonsterData? monster,
        bool showOnPlayer, bool shouldCompare, MonsterData? defaultMonster = null)
    {
        if (_instance == null || _playerItemInstance == null)
        {
            _instance = create(true);
            _playerItemInstance = create(false);
        }
        _playerItemInstance.Owner.SetActive(false);
        var worn = shouldCompare && !showOnPlayer ? monster?.GetItemForSlot(item.SlotId) : null;
        var x = worn == null ? 0 : _instance.PairOffset;
        if (worn != null)
            _playerItemInstance.Show(worn, monster, -x, isWorn: true, null);
        _instance.Show(item, monster ?? defaultMonster, x, showOnPlayer, worn?.ItemStatUpgrades);
    }

    /// <summary>Fills the copy from <see cref="Data"/>.</summary>
    protected abstract void Init();

    /// <summary>"2 of 3"; empty without a monster.</summary>
    protected string GetSetProgress(ItemSetData set) => Monster == null ? "" : Localization.Localize("#equip_set_progress")
        .Replace("%val%", Monster.EquippedItems.Count(item => set.setRequirements.Contains(item.Id)).ToString(CultureInfo.InvariantCulture))
        .Replace("%max%", set.setRequirements.Count.ToString(CultureInfo.InvariantCulture));

    /// <summary>Why the monster cannot wear the item; null when it can, or wears it, or when there is no monster.</summary>
    protected string? GetLockReason()
    {
        if (IsWorn || Monster == null)
            return null;
        if (!Data.MonsterFitsAttackType(Monster))
            return Localization.Localize("#attack_type_" + Data.AttackType);
        return Data.MonsterFitsLevel(Monster) ? null : Data.GetLockDescr(Monster);
    }

    protected override void OnFrame()
    {
        if (_window.Live() is { isShown: false })
            OnClose();
    }

    protected override void OnDisabled()
    {
        _tween?.Kill(complete: true);
        if (_holdsBackKey)
        {
            AndroidBackButtonGlobalListener.RemoveFunctionFromBackButton(OnClose);
            WindowManager.ListenToTop();
        }
        _holdsBackKey = false;
    }

    private void Show(
        IEquipDataProvider item, MonsterData? monster, float x, bool isWorn, IReadOnlyList<IPromoteEntity<float>>? compareBoosts)
    {
        Owner.SetActive(false);
        _data = item;
        Monster = monster;
        IsWorn = isWorn;
        CompareBoosts = compareBoosts;
        Transform.Position = new(x, _staticY, 0);
        _window = WindowManager.instance.TopOpenedWindow();
        Owner.SetActive(true);
        AndroidBackButtonGlobalListener.AddFunctionToBackButton(OnClose);
        WindowManager.instance.SetEventSystemState(WindowType.All); // the window below may be of the other toolkit
        _holdsBackKey = true;
        Init();
        Appear();
    }

    private void Appear()
    {
        Alpha = 0;
        Scaled.LocalScale = new(_tweenScaleMult, _tweenScaleMult, 1);
        _tween = new Sequence()
            .Append(Tween.Float(() => Alpha, alpha => Alpha = alpha, 1, _tweenAlphaTime).SetEase(_tweenAlphaEase))
            .Join(Tween.Scale(Scaled, Vector3.One, _tweenScaleTime).SetEase(_tweenScaleEase))
            .SetTarget(this);
    }
}
