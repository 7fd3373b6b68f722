using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Journey.Story;

public interface IJourneyDialogWindowEventListener
{
    void OnWindowShown();

    /// <summary>Also raised when something else closes the window in the middle of a dialog.</summary>
    void OnWindowHiding();
}

/// <summary>The window with the story's dialogs, over the campaign's map.</summary>
public sealed class JourneyDialogWindowView : JourneyWindow<JourneyDialogWindowView>
{
    public static readonly int ShowAnimHash = Animator.Hash("DialogWindowShow");
    public static readonly int HideAnimHash = Animator.Hash("DialogWindowHide");

    // From the blueprint.
    private JourneyTutorialDialogStateView _dialogStateView = null!;
    private Animator _animator = null!;

    private IJourneyDialogWindowEventListener? _listener;

    public JourneyTutorialDialogStateView StateView => _dialogStateView;

    public void SetEventListener(IJourneyDialogWindowEventListener listener) => _listener = listener;

    public void Reset() => _dialogStateView.Reset();

    /// <summary>Resolves when the state has been reached and has run for its length.</summary>
    public IPromise PlayAnimation(int state)
    {
        _animator.Play(state, 0, 0);
        return AnimatorUtils.WaitForAnimationEnd(_animator, state);
    }

    public IPromise OnClose() => PlayAnimation(HideAnimHash);

    public override void OnShown()
    {
        base.OnShown();
        _listener?.OnWindowShown();
    }

    public override void Hide()
    {
        base.Hide();
        _listener?.OnWindowHiding();
    }
}
