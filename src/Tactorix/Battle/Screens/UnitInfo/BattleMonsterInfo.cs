using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Match;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Battle.Screens.UnitInfo;

/// <summary>
/// Shows the stats and skills of a unit or an offer. A unit's values are updated during its fight. The player's units can be sold here.
/// </summary>
public sealed partial class BattleMonsterInfo : WindowScriptCore<BattleMonsterInfo>, IStatChangeListener
{
    // From the blueprint.
    public CanvasText _healthLabel = null!;
    public List<SceneItem> _stars = [];
    public List<SceneItem> _emptyStars = [];
    public SceneItem _generalStar = null!;
    public SceneItem _sellButtonContainer = null!;
    public CNVSButtonListener _sellButton = null!;
    private UnitLevel _level = null!;
    private CanvasText _nameLabel = null!;
    private SceneItem _magicEquipIcon = null!;
    private MonsterCard _monsterCard = null!;
    private CanvasImage _healthSlider = null!;
    private SceneItem _manaBar = null!;
    private CanvasImage _manaSlider = null!;
    private CanvasText _manaLabel = null!;
    private MeshGradient _manaSliderGradient = null!;
    private Gradient _manaGradient = null!;
    private Gradient _silencedGradient = null!;
    private RaceClassElement _raceIcon = null!;
    private RaceClassElement _classIcon = null!;
    private MonsterStatsFrameCNVS _monsterStatsFrame = null!;
    private SceneItem _inventoryContainer = null!;
    private SkillControllerCNVS _skillController = null!;
    private List<MonsterSlot> _monsterSlots = [];
    private List<BoxCollider> _boxColliders = [];
    private CanvasText _sellPriceLabel = null!;

    private IFieldUnit? _fieldUnit;
    private MonsterData? _monsterData;
    private IMatch? _match;
    private Action? _onSellMonster;
    private ITurnController? _turnController;
    private IFieldController? _fieldController;
    private bool _unitInHand;

    public override WindowType UIType => WindowType.CNVS;

    /// <summary>Shows the window if the mode allows it. Call Init afterwards to fill it.</summary>
    /// <param name="onCompleteShow">Runs when the window is shown.</param>
    public static void TryShowBattleMonsterInfo(IModeDataProvider modeDataProvider, bool fromShop, Action onCompleteShow)
    {
        if (!modeDataProvider.CanShowMonsterInfo || (fromShop && !modeDataProvider.CanShowShopMonsterInfo))
            return;
        WindowManager.ShowWindow(NAME, onCompleteShow, hide_other_windows: false, showFade: false);
        AudioLibrary.GameUiSounds.BattleMonsterInfoAppear();
    }

    /// <summary>Shows a unit from the board or the hand.</summary>
    /// <param name="onSellMonster">Runs after a sale.</param>
    public void Init(
        IFieldUnit unit, Action? onSellMonster, ITurnController turnController, IFieldController fieldController, bool unitInHand)
    {
        Reset();
        _fieldUnit = unit;
        _monsterData = unit.GetData()!.MonsterData;
        _fieldController = fieldController;
        Fill(onSellMonster, turnController, unitInHand);
    }

    /// <summary>Shows a monster without a unit.</summary>
    public void Init(MonsterData monster, Action? onSellMonster, ITurnController turnController, bool unitInHand)
    {
        Reset();
        _monsterData = monster;
        Fill(onSellMonster, turnController, unitInHand);
    }

    /// <summary>The unit shown, null for an offer.</summary>
    public IFieldUnit? GetCurrentUnit() => _fieldUnit;

    /// <summary>Returns whether a world position is inside the window.</summary>
    public bool Collided(Vector3 worldPosition) => FrameColliders.Contain(_boxColliders, worldPosition);

    public void OnClose() => WindowManager.HideWindow(NAME);

    public override void Hide()
    {
        base.Hide();
        Reset();
    }

    public override void Dispose()
    {
        base.Dispose();
        Reset();
    }

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(_sellButton, OnSell);
        BindHints();
    }

    protected override void OnDestroyed()
    {
        Reset();
        base.OnDestroyed();
    }
}
