using System.Text.Json;
using Tactorix.Meta.Hub;
using Tactorix.Serialization;

namespace Tactorix.Net;

/// <summary>
/// The loaded profile. Sending changes to the server is in the other parts of this class: actions, their sending, their
/// synchronised values, and the links between logins.
/// </summary>
public sealed partial class ProfileHandler : MvlHandler<ProfileHandler>, IProfileHandler, IProfileFacts
{
    internal const string ID_PREF_KEY = "PLAYER_SOCIAL_ID";

    private static string _redeem = "";

    private readonly PendingUpdateTracker _finishMatchTracker;

    private ProfileLoadElementBody? _profile;
    private Action? _onProfileLoaded;
    private Func<bool> _canParseResponse = static () => true;
    private int _updateRevision;

    public ProfileHandler()
    {
        _finishMatchTracker = new(this, UpdateActionType.FinishMatch);
        Locator.Register<IProfileHandler>(this);
        Locator.Register<IProfileFacts>(this);
    }

    /// <summary>Raised when <see cref="Redeem"/> has been set.</summary>
    public static event Action? RedeemUpdated;

    /// <summary>Raised when the game ends or restarts: the last moment to finish actions, which are then kept for the next start.</summary>
    public event Action? Closing;

    /// <summary>The code by which the player is known to others; empty until a profile has been loaded.</summary>
    public static string Redeem
    {
        get => _redeem;
        private set
        {
            _redeem = value;
            if (!Preferences.Has(ID_PREF_KEY) || Preferences.GetString(ID_PREF_KEY) != value)
            {
                Preferences.SetString(ID_PREF_KEY, value);
                Preferences.Save();
            }
            RedeemUpdated?.Invoke();
        }
    }

    /// <summary>The same before the profile is there, as this device remembers it.</summary>
    public static string RedeemOrRedeemFromPrefs => _redeem.Length > 0 ? _redeem : Preferences.GetString(ID_PREF_KEY);

    /// <summary>Whether it is a tester's account.</summary>
    public static bool IsQAAccount { get; set; }

    /// <summary>True after an error: changes are no longer saved, and the next start loads the profile from the server.</summary>
    public static bool IsStopped => Locator.GetService<IProfileHandler>() is null or ProfileHandler { IsLoaded: false };

    bool IProfileFacts.IsQAAccount => IsQAAccount;

    public bool IsLoaded => _profile != null;

    public DateTime CreatedProfileDatetime => _profile?.created_datetime ?? default;

    /// <summary>The country that the server sees the player in.</summary>
    public string Country => _profile?.country ?? "";

    public string AbTestGroup => _profile?.abtest_group ?? "";

    /// <summary>The chains of activities that run, by group.</summary>
    public IReadOnlyDictionary<string, GetChainActivitiesResponseData> ActivityChains => _profile?.activity_chains ?? [];

    /// <summary>Whether the server has yet to take something that is finished.</summary>
    public bool HasPendingUpdates => _isUnderway || _isSendDue;

    /// <summary>Whether the end of a match is still on its way to the server.</summary>
    public bool HasFinishMatchPendingUpdates => _finishMatchTracker.HasPendingUpdates;

    /// <summary>The name of a setting that each account on this device has for itself.</summary>
    public static string AccountUniquePrefsKey(string prefsKey) => prefsKey + "_" + _redeem;

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } = new Dictionary<string, CallRules>
    {
        [LoadPath] = CallRules.Retry | CallRules.Awaited,
        [UpdatePath] = CallRules.Retry | CallRules.Awaited,
        [GetParentPath] = CallRules.Retry | CallRules.Awaited,
        [CstPath] = CallRules.Retry,
        [FbAuthPath] = CallRules.Retry,
        [SetChildPath] = CallRules.Retry,
        [SetParentPath] = CallRules.Retry | CallRules.Awaited,
        [UnsetParentPath] = CallRules.Retry | CallRules.IgnoreErrors | CallRules.Awaited,
    };

    /// <summary>
    /// Runs the action when the server has taken all that is finished: at once if nothing is on its way, and never after an error.
    /// </summary>
    public void WhenSent(Action action)
    {
        if (HasPendingUpdates)
            Initializer.WaitForCondition(() => !HasPendingUpdates, action);
        else
            action();
    }

    public override void Reset()
    {
        if (IsLoaded && !_isDestroyed)
            Closing?.Invoke();
        KeepUnsent();
        base.Reset();
        if (!ReferenceEquals(Locator.GetService<IProfileHandler>(), this))
            return;
        Locator.Unregister<IProfileHandler>();
        Locator.Unregister<IProfileFacts>();
    }

    public override bool CanIgnoreUrlError(string url) =>
        base.CanIgnoreUrlError(url) || ((_isResending || IsInOnlineMatch) && Is(url, UpdatePath));

    /// <summary>
    /// Loads the profile of the logged-in player, after sending the server what it missed of the last game.
    /// </summary>
    /// <param name="onLoaded">Does not run when the profile can't be loaded: the error is shown then.</param>
    /// <param name="canParse">The response is not processed until this returns true.</param>
    public void LoadProfile(Action onLoaded, Func<bool>? canParse = null)
    {
        _onProfileLoaded = onLoaded;
        _canParseResponse = canParse ?? _canParseResponse;
        SendKept(() => Post<EmptyRequest, ProfileLoadElement>(LoadPath, new(), (error, answer) =>
        {
            if (_canParseResponse())
                Apply(error, answer);
            else
                Initializer.WaitForCondition(_canParseResponse, () => Apply(error, answer));
        }));
    }

    public override bool CanRetryRequest(string url)
    {
        Log.Warning("ProfileHandler.CanRetryRequest: url = " + url);
        return base.CanRetryRequest(url);
    }

    public string GetSaveBit(string name)
    {
        if (_profile == null)
        {
            Link?.HandleError(MvlError.BadRequestClient);
            throw new InvalidOperationException("Trying to get SaveBit while nothing loaded!");
        }
        return _profile.data == null || !_profile.data.TryGetValue(name, out var bit) ? ""
            : bit.ValueKind == JsonValueKind.String ? bit.GetString()!
            : bit.GetRawText();
    }

    /// <summary>Forgets the last player, for tests.</summary>
    internal static void Forget()
    {
        _redeem = "";
        IsQAAccount = false;
        RedeemUpdated = null;
    }

    private void Apply(MvlError error, ProfileLoadElement? answer)
    {
        if (_isDestroyed)
            return;
        if (!error.noError || answer?.result is not { } profile)
        {
            Link?.HandleError(error.noError ? MvlError.ServerError : error);
            return;
        }
        _profile = profile;
        _updateRevision = profile.update_revision + 1;
        Redeem = profile.redeem_code;
        IsQAAccount = profile.is_qa_account;
        var loaded = _onProfileLoaded;
        _onProfileLoaded = null;
        loaded?.Invoke();
        if (_isSendDue)
            SendActions();
    }
}
