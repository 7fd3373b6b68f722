/*
 * Shows a profile as a tab of the customization window, at once for the local player and after a
 * server answer for another one. Either way the private Init stops the spinner, plays the entrance
 * and hands the same data to the four elements. Show and Hide both raise _request, which ties an
 * answer to the Show that asked for it.
 */
using Tactorix.Meta.Heroes;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Waiting;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Meta.Customization.Screens;

/// <summary>Name, league, host and arena of the player, or of another one, whom the server is asked about.</summary>
public sealed class ProfileTab : CustomizationBaseTab
{
    // From the blueprint.
    private ProfileInfoElement infoElement = null!;
    private ProfileLeagueElement leagueElement = null!;
    private ProfileFieldElement fieldElement = null!;
    private ProfileWarlordElement warlordElement = null!;
    private Spinner loadingSpinner = null!;

    private int _request; // responses to earlier requests are ignored

    public override CustomizationTabType Type => CustomizationTabType.Profile;

    public override void Show(CustomizationTabParameters parameters)
    {
        // The answer compares this copy with the field. If profile A is opened as request 1 and B
        // as request 2, A's late answer finds 1 against 2 and is dropped.
        var request = ++_request;
        if (parameters.isMine)
        {
            Init(PlayerInfoModule.GetMyProfileData().result, isPlayer: true);
            return;
        }
        Owner.SetActive(false);
        loadingSpinner.StartAnim();
        PlayerInfoModule.LoadPlayerInfo(parameters.profileId!, info => OnAnswer(info.result), () => OnAnswer(null));

        void OnAnswer(PlayerInfoDataBody? profile)
        {
            // A stale answer must not even stop the spinner, which may be turning for a newer
            // request.
            if (this == null || request != _request)
                return;
            // A failed request and a profile without NameBit end alike, because the elements read
            // NameBit unconditionally.
            if (profile?.NameBit != null)
            {
                Init(profile, isPlayer: false);
                return;
            }
            loadingSpinner.Stop();
            InfoWindow.ShowWindow(InfoWindow.Situation.player_profile_is_not_found, onClose: CustomizationWindow.instance.OnClose);
        }
    }

    public override void Hide()
    {
        // Outdates an answer still on its way, which could otherwise bring up this tab or the
        // error window after the player has left.
        _request++;
        base.Hide();
    }

    public override void Dispose() => loadingSpinner.Stop();

    public override void OnFocus() => infoElement.OnFocus();

    private void Init(PlayerInfoDataBody profile, bool isPlayer)
    {
        // Needed for the player's own profile too: an abandoned request for someone else may have
        // left the spinner running.
        loadingSpinner.Stop();
        AnimateShow();
        infoElement.Init(profile, isPlayer);
        leagueElement.Init(profile);
        fieldElement.Init(profile, isPlayer);
        warlordElement.Init(profile, isPlayer);
    }
}
