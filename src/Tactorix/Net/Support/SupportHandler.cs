/*
 * Sends a player's message to the support together with details about the device, language and
 * payments. SendSupportMessage checks whether sending is allowed, Write builds the body, and
 * CollectDeviceInfo chooses the device record that SupportUtils turns into text. The caller learns
 * only whether it worked. A letter can be written before the bank or the player's services exist,
 * so Write has a substitute for each of them.
 */
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop;
using Tactorix.Player;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Net.Support;

/// <summary>Carries the player's letters to the support, also while an error has stopped the game.</summary>
public sealed class SupportHandler : MvlHandler<SupportHandler>
{
    private const string TicketPath = "tactorix/support/new_ticket";

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } =
        new Dictionary<string, CallRules> { [TicketPath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited };

    /// <summary>
    /// Lets the ticket through while other requests are blocked.
    /// </summary>
    public override bool CanIgnoreRequestBlock(string url) => Is(url, TicketPath);

    /// <param name="subjects">The topics that the player has chosen, from general to specific.</param>
    /// <param name="isCheater">If true, the player's data is left out, because it can't be trusted.</param>
    /// <param name="onAnswer">Gets whether the message has arrived.</param>
    public void SendSupportMessage(string message, string email, IReadOnlyList<string> subjects, bool isCheater, Action<bool> onAnswer)
    {
        // If user data can't be updated, nothing is posted and the callback gets false before this
        // method returns.
        if (TestUtilFunctions.CanUpdateUserData())
            Post<SupportSendMessage, SupportAnswer>(
                TicketPath, Write(message, email, subjects, isCheater), (error, _) => onAnswer(error.noError));
        else
            onAnswer(false);
    }

    /// <summary>
    /// For a cheater the code, payments and name are replaced by fixed marks, while the message,
    /// contact and device details are still sent. Payments of -1 and -1 mark a cheater; 0 and 0
    /// mean either no payments or a bank that isn't initialised yet. The cheater test comes first,
    /// so the bank isn't read for one.
    /// </summary>
    private static SupportSendMessage Write(string message, string email, IReadOnlyList<string> subjects, bool isCheater)
    {
        var player = Locator.GetService<IPlayerIdentity>()?.NameBit;
        return new()
        {
            subject = subjects,
            contact_info = email,
            message_text = message,
            device_info = SupportUtils.GetDeviceInfoString(CollectDeviceInfo()),
            player_language = Localization.GetShortNameByLanguage(Localization.instance.currentLanguage),
            redeem = isCheater ? "cheater" : ProfileHandler.Redeem,
            payments_bit = isCheater ? new(-1, -1)
                : BankModule.Inited ? new(BankModule.instance.PaymentsCount, BankModule.instance.GetTotalPayments)
                : new(0, 0),
            name_bit = isCheater
                ? new("cheater_person", "cheater_land")
                : new(player?.playerName ?? "", Locator.GetService<IProfileFacts>()?.Country ?? ""),
        };
    }

    private static DeviceInfoSupportData CollectDeviceInfo()
    {
        var version = GameSettings.getCurVersion;
        // Phones and tablets are told apart from the rest by the running system, not by the screen
        // or the build.
        if (OperatingSystem.IsAndroid() || OperatingSystem.IsIOS())
            return new HandheldInfo(version, Device.OsText, Device.Model, $"{Device.MemoryMb}");
        // A browser gets the base record, for which GetDeviceInfoString adds neither model nor
        // memory. On a desktop 8192 MB becomes "8192", while 0 or less becomes "-1".
        return OperatingSystem.IsBrowser()
            ? new DeviceInfoSupportData(EDeviceType.Unknown, version, Device.OsText)
            : new DesktopInfo(version, Device.OsText, $"{(Device.MemoryMb > 0 ? Device.MemoryMb : -1)}");
    }

    /// <summary>
    /// The property names are the keys of the JSON body.
    /// </summary>
    private sealed class SupportSendMessage
    {
        public required IReadOnlyList<string> subject { get; set; }
        public required string contact_info { get; set; }
        public required string message_text { get; set; }
        public required string device_info { get; set; }
        public required string player_language { get; set; }

        /// <summary>The code by which others know the player; empty before a profile has been loaded.</summary>
        public required string redeem { get; set; }
        public required PaymentInfo payments_bit { get; set; }
        public required NameInfo name_bit { get; set; }
    }

    private sealed record PaymentInfo(int payments_count, decimal total_payment);

    private sealed record NameInfo(string name, string country);

    /// <summary>
    /// Has no payload of its own; only the inherited error state matters.
    /// </summary>
    private sealed class SupportAnswer : MvlResponseError;
}
