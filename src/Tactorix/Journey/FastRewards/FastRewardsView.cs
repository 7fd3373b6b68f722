/*
 * Displays the fast rewards' window and passes its taps to a receiver, without knowing the rules
 * behind them. Init binds the buttons; after that the presenter sets the labels, the timer and one
 * of three button faces. The free and priced faces swap backgrounds and title colour, while the
 * unavailable one only adds a grey effect.
 */
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop;
using Tactorix.Journey.IdleChest;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Journey.FastRewards;

public interface IFastRewardsEventReceiver : ISideTrackEventReceiver
{
    void OnCollectRewardsAction();
}

/// <summary>The offer of some hours of the idle chest at once.</summary>
public sealed class FastRewardsView : ChestRewardsWindow<FastRewardsView>
{
    // From the blueprint.
    private CNVSButtonListener _getRewardsButton = null!, _leaveButton = null!;
    /// <summary>
    /// Once a free or priced face has been set, exactly one of the two is active.
    /// </summary>
    private SceneItem _freeButtonBackground = null!, _pricedButtonBackground = null!;
    private Color _freeButtonTitleColor, _pricedButtonTitleColor;
    private GrayEffect _getRewardsButtonEffect = null!;
    private CanvasText _titleLabel = null!, _descriptionLabel = null!, _countDescriptionLabel = null!, _countValueLabel = null!,
        _refreshTimeDescriptionLabel = null!, _refreshTimeValueLabel = null!, _getRewardsButtonLabel = null!, _closeButtonLabel = null!;

    /// <summary>
    /// Runs before SetLabelsData on opening, so the collect button's title is handed over as a
    /// function that reads the label, not as the text it has at binding time.
    /// </summary>
    public void Init(IFastRewardsEventReceiver eventListener)
    {
        base.Init(eventListener);
        // The first is free, the next ones cost gems.
        Bind(_getRewardsButton, BankModule.Deliberately(eventListener.OnCollectRewardsAction, () => _getRewardsButtonLabel.Text));
        Bind(_leaveButton, eventListener.OnCloseAction);
        // A tap on the fade behind the window closes it just as the leave button does.
        Bind(_fadeButton, eventListener.OnCloseAction);
    }

    /// <summary>
    /// The timer's value is not among these texts: it changes with the window's updates and has its
    /// own setter.
    /// </summary>
    public void SetLabelsData(
        string title, string description, string fastRewardsCountDescription, string fastRewardsCountValue, string refreshTimeDescription,
        string getRewardsButtonTitle, string closeButtonTitle)
    {
        Localization.Localize(_titleLabel, title);
        Localization.Localize(_descriptionLabel, description);
        Localization.Localize(_countDescriptionLabel, fastRewardsCountDescription);
        Localization.Localize(_countValueLabel, fastRewardsCountValue);
        Localization.Localize(_refreshTimeDescriptionLabel, refreshTimeDescription);
        Localization.Localize(_getRewardsButtonLabel, getRewardsButtonTitle);
        Localization.Localize(_closeButtonLabel, closeButtonTitle);
    }

    public void SetTimer(string time) => Localization.Localize(_refreshTimeValueLabel, time);

    public void SetGetRewardsFreeButtonState() => SetButtonFace(isFree: true);

    public void SetGetRewardsPricedButtonState() => SetButtonFace(isFree: false);

    /// <summary>
    /// Background and title colour stay as the last face left them, so after a priced use the grey
    /// lies over the priced look.
    /// </summary>
    public void SetGetRewardsUnavailableButtonState() => _getRewardsButtonEffect.Enabled = true;

    private void SetButtonFace(bool isFree)
    {
        _freeButtonBackground.SetActive(isFree);
        _pricedButtonBackground.SetActive(!isFree);
        // Needed when a refill turns an unavailable button back into a free one, which would
        // otherwise stay grey.
        _getRewardsButtonEffect.Enabled = false;
        _getRewardsButtonLabel.Color = isFree ? _freeButtonTitleColor : _pricedButtonTitleColor;
    }
}
