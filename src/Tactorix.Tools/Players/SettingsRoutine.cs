/*
 * Sends two requests to the server once a week, one after the other; Ask turns each callback into
 * a wait and a check.
 */
using Tactorix.Net.Payments;
using Tactorix.Net.Support;

namespace Tactorix.Tools.Players;

/// <summary>Once a week restores purchases, and writes to the support.</summary>
internal sealed class SettingsRoutine : DailyRoutine
{
    public override TimeOfVisit When => TimeOfVisit.Collecting;

    protected override void Live()
    {
        // True on days 2, 9, 16 and so on.
        if (Day % 7 != 2)
            return;
        Ask("restore", PaymentsHandler.Instance.PurchaseList);
        Ask("letter", onAnswer => SupportHandler.Instance.SendSupportMessage(
            "Nothing is missing, thank you.", "marmalade@picnic.example", ["other"], false, onAnswer));
    }

    private void Ask(string deed, Action<Action<bool>> send)
    {
        // Null means no answer yet, so a refusal ends the wait as well and is then reported by the
        // check.
        bool? hasWorked = null;
        send(isOk => hasWorked = isOk);
        Game.Until(() => hasWorked != null, what: deed);
        Game.Check(hasWorked == true, $"The {deed} has failed");
        Did(deed);
    }
}
