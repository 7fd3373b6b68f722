/*
 * Fills one carousel card from the facade that Init receives. Init works out the monster's state
 * first, because the locked look, the dimming and the badge all depend on it. Afterwards OnFrame
 * runs the timer of the new-monster tag, and a click hands the monster, that state and the
 * facade's list and callback to the info window. Unlock ends by calling Init with the same facade,
 * so the card is redrawn from the state of that moment.
 */
using System.Collections;
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Framework.Appearing;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Heroes.Collection;

/// <summary>A monster's card in the collection. A click opens the monster's page.</summary>
[DefaultBlueprint("Blueprints/Heroes/Collection/Card")]
public sealed class MetaMonsterVisual : CarouselVisualObject<MetaMonsterDataFacade>
{
    // From the blueprint.
    private RaceClassElementWdgt RaceIcon = null!, ClassIcon = null!;
    private LabelWidget Name_TF = null!, lockedDescr = null!;
    private SpriteWidget Image = null!, _frame = null!, newPimp = null!;
    private LabelWidget _newPimpLabel = null!;
    private MonsterPromoteBarWDGT _promoteBarWdgt = null!;
    private SceneItem lockedContainer = null!, pimp = null!;
    private SceneItem UncommonEffect = null!, RareEffect = null!, EpicEffect = null!, LegendaryEffect = null!;
    private ChangeStateButton openInfoButton = null!;
    private UIScrollViewContent dragScrollView = null!;
    private Entrance _entrance = null!;
    private Transform lockAnimationContainer = null!;
    private OneShotEffect _unlockEffect = null!;
    private float EffectShowDelay = 0.7f, LockShowLifeTime = 0.15f, ShakePower = 0.6f;
    private Color MonsterImagelockedColor;
    private float valueVofColor = 0.3f, hidePimpDelay, hidePimpDuration = 1;

    private MetaMonsterDataFacade _facade = null!; // set by Init
    /// <summary>
    /// Read once per Init, so both the card and a click on it go by the state at the last fill.
    /// </summary>
    private MonsterInfoState _state;
    /// <summary>
    /// Counts the tag's time on screen up to hidePimpDelay, then runs on through the fade.
    /// UpdatePimp sets it back to zero.
    /// </summary>
    private float _secondsSeen;

    public MonsterData Monster => _facade.monterData;

    private bool IsNew => AttributeModule.instance.ShowNewPimpOnMonster(Monster);

    public override void Init(MetaMonsterDataFacade data)
    {
        _facade = data;
        Owner.Name = data.ItemName;
        _state = MonsterDataUtils.GetMonsterInfoState(Monster);
        var isDimmed = _state != MonsterInfoState.Promote;
        SetLockedState(isDimmed);
        Image.SpriteName = Monster.image;
        _frame.SpriteName = FrameOf(Monster.rarity);
        RaceIcon.Init(Monster.race, locked: false, isDimmed);
        ClassIcon.Init(Monster.monsterClass, locked: false, isDimmed);
        Name_TF.Text = Monster.GetName();
        _promoteBarWdgt.Init(Monster, disableFade: false, monsterIdChanged: false);
        _promoteBarWdgt.ShowFoil(Monster);
        UpdatePimp();
        UncommonEffect.SetActive(Monster.rarity == Rarity.UNCOMMON);
        RareEffect.SetActive(Monster.rarity == Rarity.RARE);
        EpicEffect.SetActive(Monster.rarity == Rarity.EPIC);
        LegendaryEffect.SetActive(Monster.rarity == Rarity.LEGENDARY);
    }

    public override void SetScrollView(WidgetScrollView scroll) => dragScrollView.scrollView = scroll;

    public void PlayShowAnimation()
    {
        _entrance.Play();
        // Set to 0 first, so that the fade to 1 starts from nothing even if the bar was already
        // visible.
        _promoteBarWdgt.SetAlpha(0);
        _promoteBarWdgt.PlayToAlpha(1);
    }

    public void PlayHideAnimation()
    {
        _entrance.Leave();
        _promoteBarWdgt.PlayToAlpha(0);
    }

    /// <summary>The lock shakes and bursts. Only templates start it: the game doesn't lock any friend yet.</summary>
    public void PlayUnlockAnimation() => RunRoutine(Unlock());

    public void Dispose() => _promoteBarWdgt.Dispose();

    /// <summary>
    /// The comparison gives LEGENDARY and any higher value the legendary frame; the last arm takes
    /// COMMON and whatever else matches none of the others.
    /// </summary>
    internal static string FrameOf(Rarity rarity) => rarity switch
    {
        Rarity.UNCOMMON => "card_uncommon",
        Rarity.RARE => "card_rare",
        Rarity.EPIC => "card_epic",
        >= Rarity.LEGENDARY => "card_legendary",
        _ => "card_common",
    };

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(openInfoButton, OpenInfo);

    // A new monster counts as seen once its tag has been visible for a while; then the tag fades.
    protected override void OnFrame()
    {
        // The position matters only until the delay is reached. Time off screen doesn't count
        // towards it, but a fade that has begun goes on even when the card scrolls away.
        if (!newPimp.Owner.ActiveSelf || _secondsSeen < hidePimpDelay && !IsOnScreen(newPimp.Transform.Position))
            return;
        _secondsSeen += Time.Delta;
        if (_secondsSeen < hidePimpDelay)
            return;
        // Runs on each frame of the fade. The tag doesn't vanish at once, because IsNew is read
        // only in UpdatePimp.
        AttributeModule.instance.SetMonsterShown(Monster.monsterId);
        // Falls from 1 to 0 over hidePimpDuration. With a delay of 2 and a duration of 1, 2.25
        // seconds give an alpha of 0.75, and 3 seconds give 0, which hides the tag and so stops
        // the updates at the first check.
        newPimp.Alpha = _newPimpLabel.Alpha = MathF.Max(0, 1 - (_secondsSeen - hidePimpDelay) / hidePimpDuration);
        newPimp.Owner.SetActive(newPimp.Alpha > 0);
    }

    /// <summary>
    /// Tests a single point, so a tag that is partly on screen counts only if that point is. 0 is
    /// inside; the full width and height are outside.
    /// </summary>
    private static bool IsOnScreen(Vector3 position) =>
        WindowManager.instance.windowCamera.WorldToScreen(position) is { X: >= 0, Y: >= 0 } at
        && at.X < Screen.Width && at.Y < Screen.Height;

    private void SetLockedState(bool unavailable)
    {
        openInfoButton.SetLocked(unavailable);
        // Narrower than unavailable: any state but Promote dims the card and locks its button, but
        // only Locked shows the lock with its text and hides the promote bar.
        var isLocked = _state == MonsterInfoState.Locked;
        lockedContainer.SetActive(isLocked);
        _promoteBarWdgt.Owner.SetActive(!isLocked);
        if (isLocked)
            Localization.Localize(lockedDescr, Monster.ShortUnlockText);
        Image.Color = _frame.Color = unavailable ? MonsterImagelockedColor : Color.White;
        var color = RarityColorsController.GetLabelColor(Monster.rarity);
        Name_TF.Color = unavailable ? MyUtil.SetV(color, valueVofColor) : color;
    }

    private IEnumerator Unlock()
    {
        // Needed because the last Init has hidden the lock unless the state was Locked.
        lockedContainer.SetActive(true);
        TransformAnimationExtensions.GetShakeTween(lockAnimationContainer, EffectShowDelay, Ease.Linear, ShakePower, 1).SetTarget(this);
        // The same time that the shake is given, so the sound and the burst follow it.
        // LockShowLifeTime then keeps the lock in view a little longer.
        yield return Wait.Seconds(EffectShowDelay);
        AudioLibrary.GameUiSounds.Craft();
        _unlockEffect.Play();
        yield return Wait.Seconds(LockShowLifeTime);
        // Reads the state again, so the lock goes only if the monster no longer counts as Locked.
        Init(_facade);
    }

    private void UpdatePimp()
    {
        newPimp.Owner.SetActive(IsNew);
        // Undoes the fade of an earlier tag, which a refilled card would otherwise keep.
        newPimp.Alpha = _newPimpLabel.Alpha = 1;
        _secondsSeen = 0;
        // Better equipment counts only in the Promote state, while a magic item that needs
        // attention shows the badge in any state. Neither does while ShowsPimps is off.
        pimp.SetActive(MetaWindow.instance.ShowsPimps
            && (_state == MonsterInfoState.Promote && MetaWindow.instance.Top.GetMetaDropList().GetEquipBestValue(Monster)
                || MagicItemModule.instance.MonsterNeedsAttention(Monster.monsterId)));
    }

    private void OpenInfo() => Locator.Require<IMonsterInfoWindowController>()
        .ShowWindow(Monster, _state, _facade.monstersCollection, _facade.onUpdateMonsterMeta);
}
