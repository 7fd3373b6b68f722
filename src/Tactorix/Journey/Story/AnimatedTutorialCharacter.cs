using System.Numerics;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Journey.Story;

public enum ETutorialCharacterState
{
    None = 0,
    Shifted = 1,
    Active = 2,
    Disable = 3,
}

/// <summary>A figure on the story's stage: the bright speaker, or a smaller listener, dimmed and without animation.</summary>
[DefaultBlueprint("Blueprints/Tutorial/AnimatedCharacter"), PoolSize(6)]
public sealed class AnimatedTutorialCharacter : SceneNode
{
    // From the blueprint. A canvas figure, because the stage decides who is in front by the order of the hierarchy.
    private AnimatedCNVSMonster _animatedCharacter = null!;

    private TutorialDialogCharacterSettings _characterSettings = null!;
    private ECharacterAnimationType _animationType = ECharacterAnimationType.Idle;
    private Tween? _scaleTween;
    private Tween? _fadeTween;
    private Tween? _alphaTween;

    // What was asked for while the figure was loading, in order.
    private Action? _whenReady;

    public JourneyDialogCharacterStaticData Data { get; private set; } = null!;

    public ETutorialCharacterState State { get; private set; }

    /// <summary>The figure has been loaded.</summary>
    public bool IsReady { get; private set; }

    private Color Color
    {
        get => _animatedCharacter.Graphic.Color;
        set => _animatedCharacter.Graphic.Color = value;
    }

    /// <param name="isInitialCharacter">It stays transparent until <see cref="ShowByAlpha"/>.</param>
    /// <param name="lastAnimation">The mood in which a listener is frozen.</param>
    public void Init(
        JourneyDialogCharacterStaticData data, TutorialDialogCharacterSettings settings,
        bool isActive, bool isInitialCharacter, ECharacterAnimationType lastAnimation)
    {
        ForgetLastUse();
        _characterSettings = settings;
        Data = data;
        Owner.SetActive(false);
        _animatedCharacter.SetAnimation(data.AnimationName, showAnimated: false, manualShow: true)
            .Done(() => Initializer.WaitForOneFrame(() =>
            {
                // A frame later, because the view sets its own first pose after it has reported the load.
                if (this != null && ReferenceEquals(Data, data) && !IsReady)
                    OnLoaded(isActive, isInitialCharacter, lastAnimation);
            }));
    }

    public void SetState(ECharacterAnimationType type) => _animationType = type;

    public void ChangeIndex(int index) => Transform.SiblingIndex = index;

    public void Animate(ECharacterAnimationType type) => WhenReady(() =>
    {
        _animationType = type;
        AnimateByType(type);
    });

    /// <summary>Makes it the speaker; resolves when it has grown.</summary>
    public IPromise Enable() => Become(
        ETutorialCharacterState.Active, _characterSettings.activeScaleValue,
        _characterSettings.activeScaleDuration, _characterSettings.activeScaleEase);

    /// <summary>Makes it a listener; resolves when it has shrunk.</summary>
    public IPromise Disable() => Become(
        ETutorialCharacterState.Disable, _characterSettings.inactiveScaleValue,
        _characterSettings.inactiveScaleDuration, _characterSettings.inactiveScaleEase);

    public void InstantEnable()
    {
        if (State == ETutorialCharacterState.Active)
            return;
        Set(ETutorialCharacterState.Active, _characterSettings.activeScaleValue, Color.White);
        AnimateByType(_animationType);
    }

    public void InstantDisable()
    {
        AnimateByType(ECharacterAnimationType.None);
        if (State != ETutorialCharacterState.Disable)
            Set(ETutorialCharacterState.Disable, _characterSettings.inactiveScaleValue, _characterSettings.fadeColor);
    }

    public IPromise ShowByAlpha() =>
        TweenAlpha(
            Color.WithAlpha(1), _characterSettings.alphaShowDelay, _characterSettings.alphaShowDuration, _characterSettings.alphaShowEase);

    public void HideByAlpha(Deferred hidden) =>
        TweenAlpha(
            Color.White.WithAlpha(0), _characterSettings.alphaHideDelay, _characterSettings.alphaHideDuration,
            _characterSettings.alphaHideEase).Done(() => hidden.Resolve());

    public void RestoreAlpha()
    {
        if (_animatedCharacter != null)
            Color = Color.White;
    }

    /// <summary>Completes the change between speaker and listener; fading in and out go on.</summary>
    public void ForceFinishAll()
    {
        _scaleTween?.Complete();
        _fadeTween?.Complete();
    }

    /// <summary>Stops all that could still touch the character once it is back in its pool.</summary>
    public void ForgetLastUse()
    {
        _scaleTween?.Kill();
        _fadeTween?.Kill();
        _alphaTween?.Kill();
        _scaleTween = _fadeTween = _alphaTween = null;
        _whenReady = null;
        Data = null!;
        IsReady = false;
        State = ETutorialCharacterState.None;
    }

    private void OnLoaded(bool isActive, bool isInitialCharacter, ECharacterAnimationType lastAnimation)
    {
        Owner.SetActive(true);
        IsReady = true;
        _animationType = isActive ? ECharacterAnimationType.Idle : lastAnimation;
        if (isActive)
        {
            InstantEnable();
        }
        else
        {
            AnimateByType(lastAnimation);
            _animatedCharacter.Graphic.Update(0);
            InstantDisable();
        }
        if (isInitialCharacter)
            Color = Color.WithAlpha(0);
        var waiting = _whenReady;
        _whenReady = null;
        waiting?.Invoke();
    }

    private void WhenReady(Action action)
    {
        if (IsReady)
            action();
        else
            _whenReady += action;
    }

    private IPromise Become(ETutorialCharacterState state, float scale, float duration, Ease ease) => Steps.When(done => WhenReady(() =>
    {
        if (State == state)
        {
            done();
            return;
        }
        State = state;
        _scaleTween?.Complete();
        _scaleTween = Tween.Scale(_animatedCharacter.Transform, new(scale, scale, 1), duration).SetEase(ease).OnComplete(() =>
        {
            _scaleTween = null;
            done();
        });
        var isListener = state == ETutorialCharacterState.Disable;
        AnimateFade(isListener);
        AnimateByType(isListener ? ECharacterAnimationType.None : _animationType);
    }));

    private void Set(ETutorialCharacterState state, float scale, Color color)
    {
        State = state;
        _animatedCharacter.Transform.LocalScale = new Vector3(scale, scale, 1);
        Color = color;
    }

    private void AnimateFade(bool fade)
    {
        _fadeTween?.Complete();
        _alphaTween?.Complete(); // a fade-in that ended later would bring the old colour back
        _fadeTween = TweenColor(fade ? _characterSettings.fadeColor : Color.White, _characterSettings.activeScaleDuration)
            .SetEase(_characterSettings.activeScaleEase).OnComplete(() => _fadeTween = null);
    }

    private IPromise TweenAlpha(Color color, float delay, float duration, Ease ease)
    {
        _alphaTween?.Kill();
        _alphaTween = TweenColor(color, duration).SetDelay(delay).SetEase(ease);
        return _alphaTween.Finished();
    }

    private Tween TweenColor(Color end, float duration) => Tween.Color(() => Color, color => Color = color, end, duration).SetTarget(this);

    private void AnimateByType(ECharacterAnimationType aType)
    {
        if (!Enum.IsDefined(aType))
            throw new ArgumentOutOfRangeException(nameof(aType));
        if (aType == ECharacterAnimationType.None)
            _animatedCharacter.FreezeMeshes(true);
        else if (aType == ECharacterAnimationType.Idle)
            _animatedCharacter.AnimateIdleLooped();
        else
            _animatedCharacter.AnimateLooped(aType.ToString().ToLowerInvariant());
    }
}
