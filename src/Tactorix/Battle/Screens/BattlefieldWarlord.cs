/*
 * Shows one player's warlord and plays its greeting, damage, death, victory, and fades in and out.
 * Init must come first: it follows the participant, picks the size and loads the figure, and a
 * later Init can switch to another participant or warlord. Most animations return a promise so
 * that the match can wait for them, and return a resolved one when there is nothing to play.
 * Purchases of a slot arrive through an event that Follow subscribes to and that is released on
 * destruction.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Settings;
using Tactorix.Battle.View.Units;
using Tactorix.Config.Pve;
using Tactorix.Match;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Framework;

namespace Tactorix.Battle.Screens;

/// <summary>A player's warlord on the podium beside the board, with animations for the events of the match.</summary>
public sealed class BattlefieldWarlord : SceneNodeExt, IBattlefieldWarlord
{
    private const float Middle = 50, EffectTime = 1;

    /// <summary>
    /// Shared by the methods that have nothing to wait for.
    /// </summary>
    private static readonly IPromise Resolved = new Deferred().Resolve();

    public ArmySide side;

    // From the blueprint.
    private AnimatedMonster warlordAnimation = null!;
    private WarlordBubbleElement bubble = null!;
    private ParticleEffectVisualController _buySlotEffectVisualController = null!;
    private ParticleEffectVisualController _damageEffectVisualController = null!;
    private WarlordCustomizationSize? sizeCustomization;
    private SpriteWidget? warlordPodiumSprite;

    private readonly Action _buySlotAction;
    private IBattleWarlordData? _warlordData;
    private IParticipantController? _participantController;
    /// <summary>
    /// True while the silent victory animation plays, so that buying a slot does not interrupt it
    /// with its own.
    /// </summary>
    private bool _slotAnimationLock;
    private Tween? _fade;
    /// <summary>
    /// The figure's position and scale from before the first customization, kept for warlords
    /// without a setup of their own.
    /// </summary>
    private WarlordSizeSetup? _usualSize;

    public BattlefieldWarlord() => _buySlotAction = BuySlotAction;

    public SpriteWidget? WarlordPodiumSprite => warlordPodiumSprite;

    public IPromise Init(IParticipantController participantController, float alpha)
    {
        Follow(participantController);
        _slotAnimationLock = false; // this interrupts the animation that would release it
        // Without participant info or a warlord the method stops here, with the participant
        // already followed, and the figure is left as it was.
        _warlordData = participantController.GetParticipant().GetInfo()?.GetWarlordStaticData();
        if (_warlordData == null)
            return Resolved;
        SetWarlordSize(_warlordData.Image);
        PreloadEffect(_warlordData.AppearEffect);
        PreloadEffect(_warlordData.DisappearEffect);
        var shown = new Deferred();
        // The alpha is set in the callback, once the figure has been loaded, and only then does
        // the returned promise resolve.
        warlordAnimation.Init(_warlordData.Image, () =>
        {
            warlordAnimation.ApplyAlpha(alpha);
            warlordAnimation.AnimateIdleLooped();
            shown.Resolve();
        });
        return shown;
    }

    public Vector3 GetCenter() => Transform.Position + new Vector3(0, Middle, 0);

    public string GetWarlordId() => _warlordData?.Id ?? "";

    public void SetWarlordAnimationActive(bool active) => warlordAnimation.Owner.SetActive(active);

    public IPromise AnimateGreet()
    {
        // Comparing with false also covers a missing participant: the expression is then null,
        // which differs from false, so nothing is played.
        if (_participantController?.GetParticipant().IsDead() != false)
            return Resolved;
        warlordAnimation.AnimateVictory(false);
        return bubble.DoTalk(_warlordData?.GetGreetSound());
    }

    public IPromise AnimateVictory(bool speak)
    {
        if (speak)
        {
            warlordAnimation.AnimateVictory(false);
            return MakeVictorySpeech();
        }
        // Released by Always, so the lock also ends when the animation fails. The speaking variant
        // above does not take it.
        _slotAnimationLock = true;
        return warlordAnimation.AnimateVictory(false).Always(() => _slotAnimationLock = false);
    }

    public IPromise MakeVictorySpeech() => bubble.DoTalk(_warlordData?.GetVictorySound());

    public IPromise ShutUp() => bubble.ShutUp();

    public IPromise AnimateDamaged(bool matchHasEnded)
    {
        if (_participantController == null)
            return Resolved;
        // Health below 1 counts as dead, so the hit that brings it to 0 plays the death instead of
        // the damage.
        if (_participantController.GetParticipant().GetCurrentWarlordHealth() < 1)
            return AnimateDeath(matchHasEnded);
        warlordAnimation.AnimateHitted(() => TellTutorial(TutorialTriggers.WarlordDamaged));
        _damageEffectVisualController.Show(EffectTime);
        // The caller waits for the sound. The hit animation reports its end separately, through
        // the tutorial trigger.
        return AudioLibrary.BattleSounds.WarlordDamage().Promise;
    }

    public IPromise AnimateDeath(bool matchHasEnded)
    {
        var died = new Deferred();
        warlordAnimation.AnimateDeath(() =>
        {
            TellTutorial(TutorialTriggers.WarlordKilled);
            died.Resolve();
        });
        // After the match has ended the caller waits for the death animation and no farewell is
        // spoken. Otherwise it waits for the speech while the animation runs on, and the trigger
        // is sent in both cases.
        return matchHasEnded ? died : bubble.DoTalk(_warlordData?.GetFarewellSound());
    }

    public IPromise AnimateAppear()
    {
        PlaceEffect(_warlordData?.AppearEffect);
        // Fade first kills a running fade, which resolves its promise and lets AnimateDisappear
        // deactivate the figure. Activating it has to come after this call.
        var shown = Fade(0, 1);
        SetWarlordAnimationActive(true); // after any disappearing animation
        return Deferred.All(shown, AnimateGreet());
    }

    public IPromise AnimateDisappear()
    {
        // A missing or already hidden warlord has nothing to fade, and its effect is not played
        // either.
        if (_warlordData == null || !warlordAnimation.Owner.ActiveSelf)
        {
            SetWarlordAnimationActive(false);
            return Resolved;
        }
        PlaceEffect(_warlordData.DisappearEffect);
        return Fade(1, 0).Done(() =>
        {
            // The fade's promise also resolves when the node goes away, and then there is no
            // figure left to hide.
            if (this != null)
                SetWarlordAnimationActive(false);
        });
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Unsubscribes, because otherwise a participant that outlives this node would still call
        // it when a slot is bought.
        Follow(null);
    }

    private void Follow(IParticipantController? participant)
    {
        // Following the same participant twice would subscribe twice and play the slot animation
        // twice for each purchase.
        if (participant == _participantController)
            return;
        if (_participantController != null)
            _participantController.GetParticipant().OnBuySlot -= _buySlotAction;
        _participantController = participant;
        if (participant != null)
            participant.GetParticipant().OnBuySlot += _buySlotAction;
    }

    private void SetWarlordSize(string warlordName)
    {
        var figure = warlordAnimation.Transform;
        // Only the first call stores the figure's size, before a setup changes it. A later warlord
        // without a setup thus gets the blueprint's size, not that of its predecessor. Setups are
        // found by the image name that Init passes in.
        _usualSize ??= new() { Position = figure.LocalPosition, Scale = figure.LocalScale };
        (sizeCustomization.Live()?.WarlordSizeSetups.Find(setup => setup.WarlordId.Trim() == warlordName) ?? _usualSize).Apply(figure);
    }

    private void BuySlotAction()
    {
        // The participant cannot be null, since only Follow subscribes this handler. Purchases by
        // other players show nothing.
        if (!_participantController!.IsLocal())
            return;
        _buySlotEffectVisualController.Show(EffectTime);
        // The effect above plays in any case, while the gesture and the speech are left out during
        // a locked animation.
        if (_slotAnimationLock)
            return;
        warlordAnimation.AnimateVictory(false);
        bubble.DoTalk(_warlordData?.GetNewSlotSound());
    }

    /// <summary>Also resolves if the scene is unloaded meanwhile.</summary>
    private IPromise Fade(float from, float to)
    {
        // Two fades at once would fight over the same alpha. Killing the old one also resolves its
        // promise, so its caller does not wait forever.
        _fade?.Kill();
        warlordAnimation.ApplyAlpha(from);
        var done = new Deferred();
        _fade = Tween.Float(() => from, warlordAnimation.ApplyAlpha, to, TimeDebugController.instance.warlordAlphaTime)
            .SetTarget(this)
            .OnKill(() => done.Resolve());
        return done;
    }

    private static void PreloadEffect(string? name)
    {
        if (!string.IsNullOrEmpty(name))
            Locator.GetService<IEffectManager>()?.LoadEffect(name, startPoolSize: 1);
    }

    private void PlaceEffect(string? name)
    {
        if (string.IsNullOrEmpty(name) || Locator.GetService<IEffectManager>()?.GetEffect(name, useDummy: true).Live() is not { } effect)
            return;
        effect.Transform.SetParent(Transform, keepWorld: false);
        // The effect kept its local offset when it got its new parent, so it is moved onto the
        // podium explicitly.
        effect.Transform.Position = Transform.Position;
    }

    /// <summary>
    /// The side is appended to the trigger, as in "_Left", so tutorial steps can tell the two
    /// warlords apart.
    /// </summary>
    private void TellTutorial(string what) => Locator.GetService<ITutorialController>()?.ReceiveTrigger($"{what}_{side}", null);
}
