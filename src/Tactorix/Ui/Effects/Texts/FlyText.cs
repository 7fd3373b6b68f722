using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Ui.Effects.Texts;

/// <summary>A short text that rises over a control and fades. By default a new one replaces the previous one.</summary>
[DefaultBlueprint("Blueprints/UIElements/FlyText")]
public sealed class FlyText : SceneNode
{
    public const int DEFAULT_DEPTH_DELTA = 90;

    private const float POS_Y_SHIFT = 70;
    private const float ScreenHalf = 300;
    private const int PlateMargin = 20;

    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");
    private static readonly TweenSettings PosTweenDefault = new() { time = 1.6f, ease = Ease.OutExpo };
    private static readonly TweenSettings ColorTweenDefault = new() { time = 0.6f, delay = 1.6f };

    private static FlyText? instanceFlyText;

    private Panel _textPanel = null!;
    private LabelWidget _text_TF = null!;
    private SpriteWidget icon = null!;
    private SpriteWidget plate = null!;
    private Animator flyTextBattleAnimator = null!;
    private Color? _defaultColor;
    private int _defaultFontSize;
    private Tween? posTween, colorTween;
    private bool _isShown;

    /// <summary>Whether a text is shown that the next one will replace.</summary>
    public static bool IsActive => instanceFlyText != null;

    public Color DefaultColor => _defaultColor ??= _text_TF.Color;

    /// <summary>Shows a text on an object.</summary>
    /// <param name="text">A key, or the text itself.</param>
    /// <param name="fontName">Not used; neither are the tween settings. The template has its own animation.</param>
    /// <param name="singleInstance">Replaces the last text that was shown with this flag.</param>
    /// <param name="fontSize">-1 for the template's.</param>
    /// <param name="customDepthModifier">
    /// Depth relative to the object's panel or canvas window, or absolute if <paramref name="isChildPanel"/> is off.
    /// </param>
    /// <param name="checkOutOfScreen">Moves the text sideways until it is completely visible.</param>
    /// <param name="textColor">The template's colour if null.</param>
    public static void MakeFlyingText(
        SceneNode parent, Vector3 localPos, string text, Vector3 localScale, string fontName = "", bool singleInstance = true,
        int fontSize = -1, int customDepthModifier = DEFAULT_DEPTH_DELTA, Pivot align = Pivot.Center,
        bool isChildPanel = true, bool checkOutOfScreen = false, TweenSettings? colorTweenSettings = null,
        TweenSettings? posTweenSettings = null, Color? textColor = null, string iconName = "")
    {
        if (singleInstance)
            TryDisableSingleInstance();
        if (BlueprintCreator.CreateFlyText(parent.Owner, localPos, localScale).Live() is not { } notice)
            return;
        notice.Init(text, singleInstance, fontSize, customDepthModifier, align, isChildPanel, iconName);
        notice.SetColor(textColor ?? notice.DefaultColor);
        if (checkOutOfScreen)
            notice.MoveIntoScreen();
    }

    /// <summary>Shows a text in the middle of an object.</summary>
    /// <param name="text">A key, or the text itself.</param>
    public static void MakeFlyingText(SceneNode parent, string text, int customDepthModifier = DEFAULT_DEPTH_DELTA, string iconName = "") =>
        MakeFlyingText(parent, Vector3.Zero, text, Vector3.One, customDepthModifier: customDepthModifier, iconName: iconName);

    /// <summary>Shows a text over a button, at the button's own offset and scale.</summary>
    public static void MakeFlyingText(
        ChangeStateButton button, string text, string fontName = "", bool singleInstance = true, int fontSize = -1,
        int customDepthModifier = DEFAULT_DEPTH_DELTA, Pivot align = Pivot.Center) => MakeFlyingText(
            button, new(button.FlyTextOffset, 0), text, button.FlyTextScale,
        fontName, singleInstance, fontSize, customDepthModifier, align);

    /// <summary>Shows a text above all windows, by default in the middle.</summary>
    public static void ShowNotice(string text, Vector3 localPos = default) =>
        MakeFlyingText(
            WindowManager.instance, localPos, text, Vector3.One, customDepthModifier: WindowManager.instance.GetMaxDepth() + 150);

    public static void TryDisableSingleInstance()
    {
        if (instanceFlyText != null)
            instanceFlyText.OnHidden();
    }

    public void SetColor(Color color)
    {
        _defaultColor ??= _text_TF.Color;
        _text_TF.Color = color;
    }

    /// <summary>Moves and fades the text with tweens instead of the template's animation.</summary>
    public void StartFly(TweenSettings? colorTweenSettings = null, TweenSettings? posTweenSettings = null)
    {
        var (color, position) = (colorTweenSettings ?? ColorTweenDefault, posTweenSettings ?? PosTweenDefault);
        flyTextBattleAnimator.Enabled = false;
        posTween = Tween.LocalMove(Transform, Transform.LocalPosition + new Vector3(0, POS_Y_SHIFT, 0), position.time)
            .SetEase(Ease.OutExpo).SetDelay(position.delay).OnComplete(OnHidden);
        colorTween = _textPanel.FadeTo(0, color.time).SetEase(Ease.Linear).SetDelay(color.delay);
    }

    /// <summary>Restarts the template's animation.</summary>
    public void StartFall() => flyTextBattleAnimator.SetTrigger(ShowTrigger);

    public void Cancel() => OnHidden();

    /// <summary>The template's animation calls it at its end.</summary>
    public void OnHidden()
    {
        if (!_isShown)
            return;
        _isShown = false;
        posTween?.Kill();
        colorTween?.Kill();
        posTween = null;
        colorTween = null;
        flyTextBattleAnimator.Enabled = true;
        if (instanceFlyText == this)
            instanceFlyText = null;
        InstantiateHelper.Push(this);
    }

    /// <summary>Hides the text if its control was disabled, so that it does not reappear with it.</summary>
    protected override void OnDisabled()
    {
        if (_isShown)
            Initializer.OnNextUpdate(() =>
            {
                if (this != null && !Owner.ActiveInHierarchy)
                    OnHidden();
            });
    }

    private void Init(string text, bool singleInstance, int fontSize, int depth, Pivot align, bool isChildPanel, string iconName)
    {
        _isShown = true;
        if (singleInstance)
            instanceFlyText = this;
        _text_TF.Pivot = align;
        _textPanel.Alpha = 1;
        Localization.Localize(_text_TF, text);
        if (_defaultFontSize == 0)
            _defaultFontSize = _text_TF.FontSize;
        _text_TF.FontSize = fontSize == -1 ? _defaultFontSize : fontSize;
        _textPanel.IsChild = isChildPanel;
        if (isChildPanel)
            _textPanel.DepthDelta = depth + DepthOfCanvasWindow();
        else
            _textPanel.Depth = depth;
        icon.Owner.SetActive(iconName.Length > 0);
        icon.SpriteName = iconName;
        plate.Owner.SetActive(align == Pivot.Center);
        plate.Width = (int)_text_TF.PrintedSize.X + 2 * PlateMargin;
        plate.Height = (int)_text_TF.PrintedSize.Y + PlateMargin;
    }

    /// <summary>A canvas window has no panel from which the text's panel could take its depth.</summary>
    private int DepthOfCanvasWindow()
    {
        var parent = Transform.Parent!.Owner;
        return parent.GetInParents<Panel>() == null && parent.GetInParents<WindowScript>() is { } window ? window.currentDepth : 0;
    }

    private void MoveIntoScreen()
    {
        var bounds = WidgetTools.AbsoluteBounds(_text_TF.Transform);
        var shift = bounds.Max.X > ScreenHalf ? ScreenHalf - bounds.Max.X : MathF.Max(0, -ScreenHalf - bounds.Min.X);
        Transform.Position += new Vector3(shift, 0, 0);
    }
}
