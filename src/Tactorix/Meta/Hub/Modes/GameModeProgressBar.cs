using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Meta.Hub.Modes;

/// <summary>
/// The bar under the modes' cards. It animates from the last value shown to the current one. Its two kinds share the same widgets.
/// </summary>
public abstract class GameModeProgressBar : SceneNode
{
    private readonly List<Tween> _tweens = [];

    // From the blueprint.
    protected SceneItem showHintButton = null!, leagueNumberContainer = null!;
    protected LabelWidget _descr_TF = null!;
    private SceneItem _rightIconContainer = null!;
    private ChessPieceVisualWDGT _rightChessPiece = null!;
    private SpriteWidget _leftIcon = null!, _progressBar = null!, _progressBarBG = null!;
    private LabelWidget _progressNumber = null!;
    private string leftIconName = "";
    private float _barFillSpeed;

    private (int Background, int Fill) _fullWidths;
    private bool _holdsButtons;

    /// <summary>Raised when the way to the Ranked mode has filled the bar.</summary>
    public Action? OnMaxValue { get; set; }

    public abstract void SaveLastSeenValue();

    public abstract void Init();

    public abstract void ShowHint();

    /// <summary>Leaves the bar where it is, and gives the buttons back.</summary>
    public void Stop()
    {
        _tweens.ForEach(tween => tween.Kill());
        _tweens.Clear();
        HoldButtons(false);
    }

    protected override void OnCreated() => _fullWidths = (_progressBarBG.Width, _progressBar.Width);

    protected override void OnDisabled() => Stop();

    /// <param name="narrower">By how many times the bar is narrower than in the blueprint.</param>
    protected void Prepare(float narrower)
    {
        Stop();
        _progressBarBG.Width = (int)(_fullWidths.Background / narrower);
        _progressBar.Width = (int)(_fullWidths.Fill / narrower);
        _leftIcon.SpriteName = leftIconName;
        ButtonEventListener.AddFunctionToButton(showHintButton, ShowHint);
    }

    /// <param name="league">Null hides the icon.</param>
    protected void SetRightIcon(ILeague? league)
    {
        _rightIconContainer.SetActive(league != null);
        if (league != null)
            _rightChessPiece.ShowSmallSprite(league, scaleToHeight: true);
    }

    /// <param name="max">Null shows the number alone.</param>
    protected void SetProgressNumber(int oldValue, int newValue, int? max = null)
    {
        Show(oldValue);
        Run(Tween.Int(() => oldValue, Show, newValue, _barFillSpeed));

        void Show(int value) =>
            _progressNumber.Text = FormattableString.Invariant(max == null ? (FormattableString)$"{value}" : $"{value}/{max}");
    }

    protected void SetFillBarAsFull() => _progressBar.FillAmount = 1;

    /// <summary>Nothing can be pressed while the bar runs to its end.</summary>
    protected void SetFillBar(int oldValue, int newValue, int max, Action? onFilled = null)
    {
        HoldButtons(newValue == max);
        _progressBar.FillAmount = Share(oldValue);
        Run(Tween.Float(() => Share(oldValue), fill => _progressBar.FillAmount = fill, Share(newValue), _barFillSpeed)).OnComplete(() =>
        {
            HoldButtons(false);
            onFilled?.Invoke();
        });

        float Share(int value) => max > 0 ? Math.Clamp((float)value / max, 0, 1) : 1;
    }

    private Tween Run(Tween tween)
    {
        _tweens.Add(tween.SetEase(Ease.OutCubic).SetTarget(this));
        return tween;
    }

    private void HoldButtons(bool hold)
    {
        if (hold != _holdsButtons)
            ButtonListener.SetAllButtonsInteractive(!hold);
        _holdsButtons = hold;
    }
}
