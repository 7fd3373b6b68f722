/*
 * Limits how often the gem fund and premium trophy windows open unasked, using a count for the
 * session, a count for the current row, a cooldown kept in the preferences, and flags for pushes
 * already made. A caller asks a CanPush method and then calls the matching Push method, which
 * counts the push, stores its time and hands over to the window switcher. Both controllers must be
 * set before the queries and the sector pushes are used. RegisterJourneySectorOpen clears only the
 * row's count; the session count and the flags last as long as the handler.
 */
using System.Globalization;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Journey.Services;

/// <summary>Decides whether gem fund and premium trophy may open by themselves. Ask before each push: one beyond a limit throws.</summary>
public interface IJourneyPushWindowsHandler
{
    bool CanPushGemFundOnShowSector();

    bool CanPushGemFundOnCompleteLevel();

    bool CanPushPremiumTrophyOnShowSector();

    bool CanPushPremiumTrophyOnShowTrophy();

    bool CanPushPremiumTrophyOnCompleteLevel();

    void PushGemFundOnShowSector(IGemFundWindowActions actions, Action? onCompleteShow);

    void PushGemFundOnLevelComplete(IGemFundWindowActions actions, Action? onCompleteShow);

    void PushPremiumTrophyOnShowSector(bool isLastChance, Action? onClose, Action? onCompleteShow);

    void PushPremiumTrophyOnShowTrophy(bool isLastChance, Action? onClose, Action? onCompleteShow);

    void PushPremiumTrophyOnLevelComplete(bool isLastChance, Action? onClose, Action? onCompleteShow);

    /// <summary>Begins a new row of pushes.</summary>
    void RegisterJourneySectorOpen();

    IReadOnlyList<string> WindowPushOrder();

    bool CanPushPremiumOnClose();
}

/// <inheritdoc/>
public sealed class JourneyPushWindowsHandler(
    JourneyWindowSwitcher windowSwitcher, IJourneyDateTimeModule dateTimeModule, IJourneyPushWindowsConstants constants)
    : IJourneyPushWindowsHandler
{
    private const string PREFSKEY_LAST_GEM_FUND_PUSH = "last_gem_fund_push_date";
    private const string PREFSKEY_LAST_PREMIUM_TROPHY_PUSH = "last_premium_trophy_push_date";

    // They are made after this handler, because their windows need it.
    private IGemFundController _gemFundController = null!;
    private ITrophyPremiumController _trophyPremiumController = null!;

    /// <summary>
    /// Read once, when the handler is made, with the key of the account known at that moment; later
    /// pushes keep field and preference in step.
    /// </summary>
    private DateTime _lastGemFundPushOnShowSector = ReadPushTime(PREFSKEY_LAST_GEM_FUND_PUSH);
    private DateTime _lastPremiumTrophyPushOnShowSector = ReadPushTime(PREFSKEY_LAST_PREMIUM_TROPHY_PUSH);
    private int _sessionPushCount, _inARowPushCount;
    /// <summary>
    /// Nothing clears these flags, so each limits its kind of push for the handler's whole life.
    /// </summary>
    private bool _gemFundPushedOnShowSector, _gemFundPushedOnNearEndTime,
        _premiumTrophyPushedOnShowSector, _premiumTrophyPushedOnShowTrophy;

    /// <summary>
    /// False as well when there is no top window, because null doesn't equal the name.
    /// </summary>
    private static bool IsMapOnTop => WindowManager.instance.TopOpenedWindow().Live()?.Name == "SectorView";

    /// <summary>
    /// A missing popups provider counts as permission; only an explicit false forbids. With limits
    /// of 3 per session and 2 in a row, two pushes end the row, a newly opened sector allows one
    /// more, and then the session is used up.
    /// </summary>
    private bool CanPush => Locator.GetService<IShowPopupsProvider>()?.CanShowPopups != false
        && _sessionPushCount < constants.MaxJourneyWindowPushPerSession && _inARowPushCount < constants.JourneyWindowPushInARow;

    private bool CanPushPremium => CanPush && _trophyPremiumController.CanPushTrophyPremium();

    public void SetPremiumTrophyController(ITrophyPremiumController controller) => _trophyPremiumController = controller;

    public void SetGemFundController(IGemFundController controller) => _gemFundController = controller;

    /// <summary>
    /// The flags allow a first push and one more near the fund's end. If the first push already
    /// came near the end, both flags are set and no second follows.
    /// </summary>
    public bool CanPushGemFundOnShowSector() => IsMapOnTop && HasCooledDown(_lastGemFundPushOnShowSector) && CanPushGemFundOnCompleteLevel()
        && (!_gemFundPushedOnShowSector || (!_gemFundPushedOnNearEndTime && _gemFundController.GemFundIsNearEnd()));

    public bool CanPushGemFundOnCompleteLevel() => CanPush && _gemFundController.CanPushGemFund();

    public bool CanPushPremiumTrophyOnShowSector() =>
        IsMapOnTop && CanPushPremium && HasCooledDown(_lastPremiumTrophyPushOnShowSector) && !_premiumTrophyPushedOnShowSector;

    /// <summary>
    /// Needs neither the map on top nor the cooldown, but the trophy must be near its end.
    /// </summary>
    public bool CanPushPremiumTrophyOnShowTrophy() =>
        CanPushPremium && _trophyPremiumController.PremiumTrophyIsNearEnd() && !_premiumTrophyPushedOnShowTrophy;

    public bool CanPushPremiumTrophyOnCompleteLevel() => CanPushPremium;

    public bool CanPushPremiumOnClose() => CanPushPremium;

    /// <summary>
    /// The flags are set after the push, so a push refused by a limit leaves them as they were.
    /// </summary>
    public void PushGemFundOnShowSector(IGemFundWindowActions actions, Action? onCompleteShow)
    {
        PushGemFundOnLevelComplete(actions, onCompleteShow);
        _gemFundPushedOnShowSector = true;
        _gemFundPushedOnNearEndTime |= _gemFundController.GemFundIsNearEnd();
    }

    /// <summary>
    /// The stored time also starts the cooldown of the sector push, so a window shown after a level
    /// delays the next one on the map.
    /// </summary>
    public void PushGemFundOnLevelComplete(IGemFundWindowActions actions, Action? onCompleteShow)
    {
        _lastGemFundPushOnShowSector = RecordPush(PREFSKEY_LAST_GEM_FUND_PUSH);
        windowSwitcher.ShowGemFund(actions, onCompleteShow);
    }

    public void PushPremiumTrophyOnShowSector(bool isLastChance, Action? onClose, Action? onCompleteShow)
    {
        PushPremiumTrophyOnLevelComplete(isLastChance, onClose, onCompleteShow);
        _premiumTrophyPushedOnShowSector = true;
    }

    /// <summary>
    /// The flag is already set when the window is opened, and stays set if a limit throws.
    /// </summary>
    public void PushPremiumTrophyOnShowTrophy(bool isLastChance, Action? onClose, Action? onCompleteShow)
    {
        _premiumTrophyPushedOnShowTrophy = true;
        PushPremiumTrophyOnLevelComplete(isLastChance, onClose, onCompleteShow);
    }

    public void PushPremiumTrophyOnLevelComplete(bool isLastChance, Action? onClose, Action? onCompleteShow)
    {
        _lastPremiumTrophyPushOnShowSector = RecordPush(PREFSKEY_LAST_PREMIUM_TROPHY_PUSH);
        windowSwitcher.ShowPushTrophyPremium(isLastChance, onClose, onCompleteShow);
    }

    public void RegisterJourneySectorOpen() => _inARowPushCount = 0;

    public IReadOnlyList<string> WindowPushOrder() => constants.JourneyWindowPushOrder;

    /// <summary>A time that can't be read counts as never.</summary>
    private static DateTime ReadPushTime(string key) => DateTime.TryParseExact(
        Preferences.GetString(ProfileHandler.AccountUniquePrefsKey(key), ""), "O",
        CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time)
        ? time
        : DateTime.MinValue;

    /// <summary>
    /// The absolute distance counts: with a cooldown of 60, a stored time 90 seconds ahead passes
    /// just like one 90 seconds ago. DateTime.MinValue, the value for never, is far enough away to
    /// pass.
    /// </summary>
    private bool HasCooledDown(DateTime lastPush) =>
        // The clock may have been set back.
        (dateTimeModule.ServerNow - lastPush).Duration().TotalSeconds >= constants.JourneyWindowPushCooldown;

    /// <summary>
    /// Counts before it compares: with a session limit of 3, the fourth call throws, before a time
    /// is stored or a window opened.
    /// </summary>
    private DateTime RecordPush(string key)
    {
        if (++_sessionPushCount > constants.MaxJourneyWindowPushPerSession)
            throw LimitExceeded("push per session");
        if (++_inARowPushCount > constants.JourneyWindowPushInARow)
            throw LimitExceeded("max push count in a row");
        var now = dateTimeModule.ServerNow;
        // Format and culture must match those in ReadPushTime, or the stored time would be read as
        // never.
        Preferences.SetString(ProfileHandler.AccountUniquePrefsKey(key), now.ToString("O", CultureInfo.InvariantCulture));
        Preferences.Save();
        return now;
    }

    private static InvalidOperationException LimitExceeded(string limit) =>
        new($"Journey Push Windows Handler: journey windows {limit} limit exceeded! Probably, it wasn't checked somewhere before pushing.");
}
