/*
 * Holds the player's public identity in one NameBit record and sends changes to the server. Each
 * Change method, like the ArenaId setter, first compares with the stored value, so repeating a
 * call costs no request. Two getters can write as well: Avatar stores a default warlord and
 * ServerTimeShift stores the device's offset when the profile has none.
 * TrySetDefaultNameAndUpdateCountry fills in a new player's record through the same methods.
 */
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Player.Identity;

/// <summary>The player's public identity: name, avatar, country and language.</summary>
public sealed class NameModule : PlayerModule<NameModule>, IPlayerIdentity, IPlayerTimeZone, IProfileLanguage
{
    private readonly NameBit _bit = new();

    public static string MyProfileId => MvlHeaders.instance[MvlHeaders.PlayerId];

    public static string MyLoginId => MvlHeaders.instance[MvlHeaders.LoginId];

    public string ProfileId => MyProfileId;

    /// <summary>
    /// This is the module's own object, not a copy: a caller that writes to it changes the profile
    /// without sending anything.
    /// </summary>
    public NameBit NameBit => _bit;

    public string PlayerName => _bit.playerName;

    public string AvatarId => _bit.currentAvatar;

    /// <summary>The picture of the player's warlord. A player without one is given the default warlord.</summary>
    public string Avatar
    {
        get
        {
            // Reading the picture can therefore send a request, but only the first time, since the
            // default is then stored.
            if (_bit.currentAvatar.Length == 0)
                ChangeAvatar(WarlordsDataHelper.GetDefaultWarlord().Id);
            return WarlordsDataHelper.GetWarlordById(_bit.currentAvatar).TryGetPortraitImage();
        }
    }

    /// <summary>The arena that the player has chosen.</summary>
    public string ArenaId
    {
        get => _bit.currentArena;
        set
        {
            if (value == _bit.currentArena)
                return;
            // The value is stored after sending, so if Send throws, the old one stays and the same
            // call can be repeated.
            Send(UpdateActionType.ChangeArena, "arena_id", value);
            _bit.currentArena = value;
        }
    }

    /// <summary>
    /// The fallback is for reading only. The stored country stays empty, so ChangeCountry("US") is
    /// still sent for such a player.
    /// </summary>
    public string Country => _bit.country.Length > 0 ? _bit.country : "US";

    public TimeSpan ServerTimeShift
    {
        get
        {
            TrySetTimeZone();
            // Can't be null here, because TrySetTimeZone has just filled it if it was missing.
            return _bit.timeZone!.Value;
        }
    }

    public void ChangeName(string name)
    {
        if (name == _bit.playerName)
            return;
        Send(UpdateActionType.ChangeName, "name", name);
        _bit.playerName = name;
    }

    public void ChangeAvatar(string newId)
    {
        if (newId == _bit.currentAvatar)
            return;
        Send(UpdateActionType.ChangeAvatar, "avatar_id", newId);
        _bit.currentAvatar = newId;
    }

    public void ChangeCountry(string newCountry)
    {
        // A country marked as static is never replaced here, whatever the server determines.
        if (_bit.countryIsStatic || newCountry == _bit.country)
            return;
        Send(UpdateActionType.ChangeCountry, "country", newCountry);
        _bit.country = newCountry;
    }

    public void ChangeLanguage(string newLanguage)
    {
        if (newLanguage == _bit.chosenLanguage)
            return;
        Send(UpdateActionType.ChangeLanguage, "language", newLanguage);
        _bit.chosenLanguage = newLanguage;
    }

    /// <summary>Stores the device's time zone once, so the player's days begin at the same hour when travelling.</summary>
    public void TrySetTimeZone()
    {
        if (_bit.timeZone != null)
            return;
        // This is the offset at this moment, daylight saving included: a device at +2 in summer
        // and +1 in winter that is first read in summer stays at +2.
        var offset = DateTimeModule.Device.LocalTimeZone.GetUtcOffset(DateTimeModule.Device.GetUtcNow());
        Send(UpdateActionType.ChangeTimeZone, "time_zone", offset);
        _bit.timeZone = offset;
    }

    /// <summary>Updates the player's country, and gives a new player a default name.</summary>
    public void TrySetDefaultNameAndUpdateCountry()
    {
        if (Locator.GetService<IProfileFacts>()?.Country is { Length: > 0 } country) // the server can't always determine it
            ChangeCountry(country);
        // An empty name is the mark of a new player. If the configured name is empty too, the mark
        // remains and the steps below run again on the next call, sending only what differs.
        if (_bit.playerName.Length > 0)
            return;
        ChangeName(Constants.InitialPlayerName ?? "");
        ChangeLanguage(Localization.GetShortNameByLanguage(Localization.instance.currentLanguage));
        TrySetTimeZone();
    }

    protected override void Init() => _bit.Load();
}
