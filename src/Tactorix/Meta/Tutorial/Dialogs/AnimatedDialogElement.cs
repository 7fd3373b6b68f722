/*
 * Shows a speaker's phrase and takes it away again through animator clips. The wrapper forwards
 * its calls to the element, which does the work. The order is Initialize and SetData, then Show,
 * then Hide, whose clip calls HideBlueprint; that one waits a frame, switches the item off and
 * forgets the phrase. Activating is delayed by a frame too, so the two waits can overlap when
 * phrases follow closely, and Show and HideBlueprint stop the ones that would undo their work.
 */
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Tutorial.Dialogs;

/// <summary>Somebody who speaks from a corner of the screen.</summary>
public interface IAnimatedDialogElement
{
    void SetData(IDialogPhraseData data);

    void SetActive(bool active);
}

/// <summary>On the root of each speaker's template, beside the animator, whose clips call it.</summary>
public sealed class AnimatedDialogElementWrapper : SceneNodeExt, IDialogElement, IAnimatedDialogElement
{
    [Data] private AnimatedDialogElement _animatedDialogElementImplementation = null!; // from the blueprint

    public void Show() => _animatedDialogElementImplementation.Show();

    public void Initialize(IDialogLocalization localization, Action? hideAction) =>
        _animatedDialogElementImplementation.Initialize(localization, hideAction);

    public void Hide() => _animatedDialogElementImplementation.Hide();

    public void HideBlueprint() => _animatedDialogElementImplementation.HideBlueprint();

    public void DisableMainAnimator() => _animatedDialogElementImplementation.DisableMainAnimator();

    public void EnableTapToContinueAnimator() => _animatedDialogElementImplementation.EnableTapToContinueAnimator();

    public void DisableTapToContinueAnimator() => _animatedDialogElementImplementation.DisableTapToContinueAnimator();

    public void SetData(IDialogPhraseData data) => _animatedDialogElementImplementation.SetData(data);

    public void SetActive(bool active) => _animatedDialogElementImplementation.SetActive(active);
}

/// <summary>A speaker with a speech bubble. The hiding clip ends with a call of <see cref="HideBlueprint"/>.</summary>
public sealed class AnimatedDialogElement : BaseDialogElement, IDialogElement, IAnimatedDialogElement
{
    /// <summary>
    /// The names are part of the animator's state names: TopRight gives DialogShowTopRight and
    /// DialogHideTopRight. Renaming a member without its states breaks Play.
    /// </summary>
    public enum DialoguePosition
    {
        TopLeft = 0,
        TopRight = 1,
        BottomLeft = 2,
        BottomRight = 3,
    }

    private const string TextOnlyShow = "TextOnlyShow", TextOnlyHide = "TextOnlyHide",
        ShowTapArrow = "ArrowShow", ShowDialog = "DialogShow", HideDialog = "DialogHide";

    // From the blueprint.
    [Data] private AnimatedHead _head = null!;
    [Data] private Animator _mainAnimator = null!;
    [Data] private Animator _tapToContinueAnimator = null!;
    [Data] private SceneItem _tapToContinueBlueprint = null!;
    [Data] private SceneItem _textBlueprint = null!;
    [Data] private CanvasText _text = null!;
    [Data] private SceneItem _textWithTapToContinueBlueprint = null!;
    [Data] private CanvasText _textWithTapToContinue = null!;
    [Data] private DialoguePosition dialoguePosition;

    private Routine? _activating, _hiding;
    private IDialogPhraseData? _data;

    /// <summary>Who speaks.</summary>
    public AnimatedHead Head => _head;

    /// <summary>
    /// Has to be followed by Show: a hide still waiting for its frame would clear this phrase, and
    /// Show is what stops it.
    /// </summary>
    public void SetData(IDialogPhraseData data) => _data = data;

    public void SetActive(bool active) => Owner.SetActive(active);

    public void Show()
    {
        if (_data == null)
            throw new InvalidOperationException("Show AnimatedDialogElement before SetData");
        _hiding?.Stop(); // the former phrase was on its way out
        // One of the two text items is on at a time. With TapToContinue true, the second gets the
        // words and the arrow item is on; with false, the first gets them and the arrow is off.
        _textBlueprint.SetActive(!_data.TapToContinue);
        _textWithTapToContinueBlueprint.SetActive(_data.TapToContinue);
        Localization.Localize(
            _data.TapToContinue ? _textWithTapToContinue : _text,
            MiniEventUtils.ConvertColorStringFromWdgtToCnvs(_localization.GetText(_data.TextKey)));
        _tapToContinueBlueprint.SetActive(_data.TapToContinue);
        // A short start doesn't switch the item off first, so a bubble that is already on stays
        // visible while its text comes in.
        if (_data.DialogStartType == AnimationDialogStartType.Short)
        {
            Play(TextOnlyShow);
            _text.Color = _text.Color.WithAlpha(1);
        }
        else
        {
            SetActive(false); // for a frame: the clip must have put everything in its place before it is seen
            Play(ShowDialog + dialoguePosition);
        }
        _activating?.Stop();
        _activating = Initializer.WaitForOneFrame(() =>
        {
            _activating = null;
            if (this != null)
                SetActive(true);
        });
    }

    public void Hide()
    {
        // Without a phrase there is no ending to choose, so it goes straight to the last step.
        // Otherwise the clip leads there: a full ending at BottomLeft plays DialogHideBottomLeft.
        if (_data == null)
            HideBlueprint();
        else
            Play(_data.DialogEndType == AnimationDialogEndType.Short ? TextOnlyHide : HideDialog + dialoguePosition);
    }

    public void HideBlueprint()
    {
        // A second call before the frame has passed replaces the first, so the hide action runs
        // once.
        _hiding?.Stop();
        _hiding = Initializer.WaitForOneFrame(() =>
        {
            _hiding = null;
            // An activation left waiting could switch the item on again after this.
            _activating?.Stop();
            _activating = null;
            _data = null;
            if (this == null)
                return;
            SetActive(false);
            _tapToContinueBlueprint.SetActive(false);
            // Comes last, when the phrase and both waits are cleared, so the action may set and
            // show the next phrase at once.
            _hideAction?.Invoke();
        });
    }

    /// <summary>Leaves everything as the template has it.</summary>
    public void DisableMainAnimator()
    {
        _mainAnimator.Advance(0);
        _mainAnimator.Enabled = false;
        _mainAnimator.Rebind();
    }

    public void EnableTapToContinueAnimator()
    {
        _tapToContinueAnimator.Enabled = true;
        _tapToContinueAnimator.Play(ShowTapArrow);
    }

    public void DisableTapToContinueAnimator() => _tapToContinueAnimator.Enabled = false;

    private void Play(string state)
    {
        // The arrow's animator stays off until EnableTapToContinueAnimator is called. The main one
        // is switched on because DisableMainAnimator may have turned it off.
        DisableTapToContinueAnimator();
        _mainAnimator.Enabled = true;
        _mainAnimator.Play(state);
    }
}
