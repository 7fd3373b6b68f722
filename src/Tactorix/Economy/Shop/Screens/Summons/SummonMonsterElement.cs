/*
 * Shows one monster of a summon, first sealed in an envelope and then revealed, in steps that its
 * caller times. Init fills it while it is hidden, MakePodium brings it up sealed,
 * ShowMonsterWithAnimation swaps the envelope for the monster and prepares the promote bar, and
 * Animate counts the souls into that bar. The effect methods borrow from SummonEffects by the
 * monster's rarity and may be called between these steps. When the count has ended,
 * ReinitPromoteBar may refresh the bar.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Units;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Summons;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>One monster of a summon: a sealed envelope on a podium, out of which the guest steps. The window sets the pace.</summary>
public sealed class SummonMonsterElement : SceneNode
{
    private const float RaysPerRarity = 0.2f;

    // From the blueprint.
    private CanvasText _numberOfSouls = null!;
    private CanvasText _unitName = null!;
    private MonsterPromoteBar _unitBar = null!;
    private RaceClassElement _raceElement = null!;
    private RaceClassElement _classElement = null!;
    private AnimatedCNVSMonster _animatedMonster = null!;
    private SceneItem newPimp = null!;
    private CanvasImage _cardSprite = null!;
    private CanvasImage _podiumDefault = null!;
    private CanvasImage _rays = null!;
    private CanvasImage _envelope = null!;
    private Dictionary<Rarity, Sprite> _envelopes = [];
    private SceneItem _sealed = null!;
    private List<SceneItem> _revealed = [];
    private SummonEffects _effects = null!;
    private CNVSButtonListener _shopMonster = null!;

    private int _soulsGain, _soulsToCome;
    /// <summary>
    /// Set by the callback of the bar's count and cleared by Init, so that a refresh can't cut into
    /// a count that is still to come or running.
    /// </summary>
    private bool _canReinit;
    /// <summary>
    /// Kept because the middle effect is taken back during the show. The start and end effects
    /// aren't remembered here and go back when SummonEffects is switched off.
    /// </summary>
    private SceneItem? _middleEffect;

    public MonsterData MonsterData { get; private set; } = null!;

    public Rarity GetRarity() => MonsterData.rarity;

    /// <summary>Whether this summon has brought it to the player for the first time.</summary>
    public bool IsMonsterNew() => newPimp.ActiveSelf;

    /// <summary>Fills the element, which stays hidden until <see cref="MakePodium"/>.</summary>
    /// <param name="soulsToCome">What this summon has brought of the same monster and shows after this element.</param>
    public void Init(IReward reward, IReadOnlyList<MonsterData> monsterForShow, int soulsToCome)
    {
        Owner.SetActive(false);
        // The data handed over for the show wins over the general lookup, which serves only when
        // the list lacks this monster.
        MonsterData = monsterForShow.FirstOrDefault(monster => monster.monsterId == reward.MonsterId)
            ?? MonsterDataHelper.GetMonsterById(reward.MonsterId)!;
        _soulsGain = reward.Quantity;
        _soulsToCome = soulsToCome;
        _canReinit = false;
        var rarity = GetRarity();
        var color = RarityColorsController.Instance.Live()?.GetMonsterColor(rarity) ?? Color.White;
        _cardSprite.Color = _rays.Color = color;
        _unitName.Color = Color.Lerp(color, Color.White, 0.45f);
        // RARE gives a scale of 1 and each step of rarity changes it by 0.2, so two steps above
        // RARE give 1.4 in width and height, and one step below gives 0.8.
        _rays.Transform.LocalScale = new Vector3(new Vector2(1 + (rarity - Rarity.RARE) * RaysPerRarity), 1);
        _numberOfSouls.Text = _soulsGain.ToString(CultureInfo.InvariantCulture);
        Localization.Localize(_unitName, MonsterData.GetName());
        _podiumDefault.Sprite = PedestalMonster.GetPedestalSpriteByRarity(rarity);
        _envelope.Sprite = _envelopes[rarity];
        _raceElement.Init(MonsterData.race, locked: false, isFaded: false);
        _classElement.Init(MonsterData.monsterClass, locked: false, isFaded: false);
        // Remove both asks and uses up the mark: if the id is listed once and two elements show
        // the same monster, only the one filled first counts as new. IsMonsterNew later reads the
        // answer back from this item, so switching it elsewhere would change the course of the
        // reveal.
        newPimp.SetActive(SummonModule.instance.lastEnableToPromoteonsterMonsterIds.Remove(reward.MonsterId));
        _animatedMonster.SetAnimation(MonsterData.GetAnimationName(), showAnimated: true, manualShow: false);
        _animatedMonster.InitAllowedAnimations(isRanged: FightUtils.AttackRange(MonsterData) > 1);
    }

    public void MakePodium()
    {
        SetRevealed(false);
        Owner.SetActive(true);
    }

    public void ShowMonsterWithAnimation()
    {
        AudioLibrary.GameUiSounds.SummonOpen();
        SetRevealed(true);
        // The bar is told of the souls still to be counted, here and in later elements: with 10
        // here and 20 to come it gets 30. Animate then passes the two numbers separately.
        _unitBar.Init(MonsterData, _soulsGain + _soulsToCome, disableFade: true);
        _unitBar.UpdateFoilEffect(MonsterData);
        _animatedMonster.SetAnimation(MonsterData.GetAnimationName(), showAnimated: true, manualShow: false);
        _animatedMonster.AnimateOnce(MonsterAnimationType.Victory);
    }

    /// <summary>Counts the souls into the promote bar.</summary>
    public void Animate() => _unitBar.Animate(_soulsGain, () => _canReinit = true, _soulsToCome);

    /// <summary>For the return from a window in which the monster may have been promoted.</summary>
    public void ReinitPromoteBar()
    {
        // Before the count has ended, or while the element isn't visible, the bar is left as it
        // is.
        if (!_canReinit || !Owner.ActiveInHierarchy)
            return;
        _unitBar.Init(MonsterData, disableFade: true, monsterIdChanged: false);
        _unitBar.UpdateFoilEffect(MonsterData);
    }

    public void ShowFxMonster() => _effects.Place(GetRarity(), "");

    public void MakeStartFx() => _effects.Place(GetRarity(), "_start");

    public void MakeMiddleFx() => _middleEffect = _effects.Place(GetRarity(), "_middle");

    public void MakeEndFx() => _effects.Place(GetRarity(), "_end");

    public void PushMiddleEffect()
    {
        // FadeOut ignores null, so this does no harm when no middle effect was placed or it has
        // already been handed back.
        _effects.FadeOut(_middleEffect);
        _middleEffect = null;
    }

    /// <summary>
    /// The handler reads MonsterData when it is pressed, so setting it once serves every later
    /// Init.
    /// </summary>
    protected override void OnCreated() =>
        ButtonEventListener.SetFunctionToButton(_shopMonster, () =>
            Locator.GetService<IMonsterInfoWindowController>()?.ShowWindow(MonsterData, MonsterInfoState.Promote));

    private void SetRevealed(bool isRevealed)
    {
        // The envelope and the revealed parts exclude each other, so both are switched together.
        _sealed.SetActive(!isRevealed);
        _revealed.ForEach(part => part.SetActive(isRevealed));
    }
}
