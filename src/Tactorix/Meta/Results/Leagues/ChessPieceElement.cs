/*
 * Shows a league's badge and name, and plays the change to another league. Init stores the change
 * and shows the old league; Animate starts the animator, whose events play the effects, swap the
 * badge in OnPieceChange and finish in OnAnimationComplete. Those events read the change stored by
 * Init, not the argument of Animate, so Init has to come first. The promise from Animate is kept
 * in _deferred and also resolves when the element is disabled.
 */
using System.Numerics;
using Tactorix.Battle.View;
using Tactorix.Player;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Framework.Labels;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>A league's large badge with its name, which turns into that of another league when a match has changed it.</summary>
public sealed class ChessPieceElement : SceneNode
{
    private static readonly int AnimatorRankUpBool = Animator.Hash("RankUp");
    private static readonly int AnimatorStartTrigger = Animator.Hash("StartTrigger");

    // From the blueprint. An empty name plays no effect.
    private string _chessPieceSparkEffectName = "", _chessPieceDownEffectName = "";
    private string _stringChangeEffectName = "", _stringChangeDownEffectName = "";
    private SceneItem? _chessPieceGlowEffect;
    private Animator _chessPieceAnimator = null!;
    private ILabelElement _chessGradeLabel = null!;
    private ChessPieceVisualWDGT _chessPieceVisual = null!;

    private Deferred? _deferred;
    /// <summary>
    /// Read when an effect has finished loading, which can be after this element is gone.
    /// </summary>
    private bool _objectWasDestroyed;
    /// <summary>
    /// Null after InitStatic; OnPieceChange then shows the player's current league, and the badge
    /// plays no effect.
    /// </summary>
    private FameChangeData? _fameChangeData;

    /// <summary>Shows the player's league.</summary>
    public void InitStatic()
    {
        _fameChangeData = null;
        InitPiece(LeagueModule.instance.leaguePoints);
    }

    /// <summary>Shows the league from before the match.</summary>
    public void Init(FameChangeData fameChange)
    {
        _fameChangeData = fameChange;
        InitPiece(fameChange.OldFame);
    }

    /// <summary>
    /// Leaves _fameChangeData alone, so a direct call changes the picture but not what the
    /// animation will turn it into.
    /// </summary>
    public void InitPiece(int fame)
    {
        SetGlowEffectActive(false);
        ShowLeague(LeagueDataHelper.GetLeagueByFame(fame));
    }

    public void SetGlowEffectActive(bool active)
    {
        if (_chessPieceGlowEffect != null)
            _chessPieceGlowEffect.SetActive(active);
    }

    /// <summary>Resolves when the badge has changed, or has left the screen before that.</summary>
    public IPromise Animate(FameChangeData fameChange)
    {
        // Resolves the promise of a run that is still going, which would be lost when the field is
        // overwritten.
        OnAnimationComplete();
        // The local is needed for the return, since OnAnimationComplete may have cleared the field
        // by then.
        var changed = _deferred = new();
        SetGlowEffectActive(fameChange.IsLeagueUp());
        // The direction is set before the trigger, so that the animator knows it when it starts.
        _chessPieceAnimator.SetBool(AnimatorRankUpBool, fameChange.IsLeagueUp());
        _chessPieceAnimator.SetTrigger(AnimatorStartTrigger);
        // The animator of an inactive object does not run and would never call back, so the
        // promise resolves at once.
        if (!Owner.ActiveInHierarchy)
            OnAnimationComplete();
        return changed;
    }

    // The animation calls the next four.
    public void OnPieceChangeEffect()
    {
        // Points can change within one league; the badge then stays the same and gets no effect.
        if (_fameChangeData is { } change && change.IsLeagueChange())
            PlayEffect(change.IsLeagueUp() ? _chessPieceSparkEffectName : _chessPieceDownEffectName, Transform.Parent, _chessPieceVisual);
    }

    /// <summary>
    /// Anything but a league up takes the down name, missing change data included. The effect hangs
    /// one level higher than that of the badge.
    /// </summary>
    public void OnLabelChangeEffect() => PlayEffect(
        _fameChangeData?.IsLeagueUp() == true ? _stringChangeEffectName : _stringChangeDownEffectName,
        Transform.Parent.Live()?.Parent, _chessGradeLabel);

    public void OnPieceChange()
    {
        // A trigger left over at this point would start the animation a second time.
        _chessPieceAnimator.ResetTrigger(AnimatorStartTrigger);
        SetGlowEffectActive(false);
        ShowLeague(_fameChangeData != null
            ? LeagueDataHelper.GetLeagueByFame(_fameChangeData.NewFame)
            : LeagueModule.instance.GetCurrentLeague());
    }

    public void OnAnimationComplete()
    {
        // The field is cleared before resolving, so a listener may call Animate again without its
        // new promise being touched, and a repeated call does nothing.
        var changed = _deferred;
        _deferred = null;
        changed?.Resolve();
    }

    /// <summary>
    /// No more animation events come once the element is off, and the screen that waits for the
    /// badge has to go on.
    /// </summary>
    protected override void OnDisabled() => OnAnimationComplete();

    protected override void OnDestroyed() => _objectWasDestroyed = true;

    private void ShowLeague(ILeague? league)
    {
        // The player may have no current league; the badge then stays as it was.
        if (league == null)
            return;
        _chessPieceVisual.ShowBigSprite(league, scaleToWidth: true);
        _chessGradeLabel.Localize(league.GetDescription());
    }

    private void PlayEffect(string name, Transform? parent, SceneNode at)
    {
        if (name.Length == 0 || Locator.GetService<IEffectManager>() is not { } effects)
            return;
        effects.LoadEffect(name, 1).Done(() =>
        {
            // Nobody will use the effect any more, so the pool that was just loaded is given back.
            if (_objectWasDestroyed)
            {
                effects.UnloadPool(name);
                return;
            }
            if (effects.GetEffect(name, useDummy: true).Live() is not { } effect)
                return;
            // The parent comes first, without keeping the world placement; scale and position are
            // then set under it, which puts the effect at the badge or the label.
            effect.Transform.SetParent(parent, keepWorld: false);
            effect.Transform.LocalScale = Vector3.One;
            effect.Transform.Position = at.Transform.Position;
            // The effect comes from a pool with a layer of its own, and its children need this
            // element's layer as well.
            MyUtil.SetLayerRecursively(effect, Owner.Layer);
            effect.SetActive(true);
            PanelOrder.PutOver(effect);
        });
    }
}
