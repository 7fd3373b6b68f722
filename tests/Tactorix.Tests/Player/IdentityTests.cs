/*
 * Checks the player's name, country and looks, the monsters he has been shown, his outside
 * accounts and his consent to the licence. Each test logs in with the record of the module in
 * question, calls the module and compares the updates that Told returns. Several steps are
 * repeated on purpose, because a value that is already known must not be sent again.
 */
using Tactorix.Player;
using Tactorix.Player.Identity;
using Tactorix.Player.SaveBits;

namespace Tactorix.Tests.Player;

public sealed class IdentityTests : PlayerTest
{
    [Fact]
    public void A_new_player_is_named_and_placed_once()
    {
        Place<Tactorix.Config.Texts.Localization>();
        AllowLogged("Localization_en");
        Login(country: "DE");
        // These come from the tables of PlayerTest. Both arenas are marked as default, but "attic"
        // is hidden, so "lawn" is taken.
        Assert.Equal("host", NameModule.instance.AvatarId);
        Assert.Equal("lawn", NameModule.instance.ArenaId);
        Assert.Equal("US", NameModule.instance.Country);

        // The country becomes the DE of the profile response and the name comes from the default
        // names. The second call finds both set and adds no update.
        NameModule.instance.TrySetDefaultNameAndUpdateCountry();
        NameModule.instance.TrySetDefaultNameAndUpdateCountry();

        Assert.Equal(
            [
                """ChangeCountry {"country":"DE"}""", """ChangeName {"name":"Pip"}""",
                """ChangeLanguage {"language":"en"}""", """ChangeTimeZone {"time_zone":"00:00:00"}""",
            ],
            Told());
    }

    [Fact]
    public void A_player_keeps_his_days_and_may_keep_his_country()
    {
        // countryIsStatic keeps FR although the response says DE. Setting the name that the record
        // already holds sends nothing either.
        Login("""{"NameBit":{"playerName":"Nan","country":"FR","countryIsStatic":true,"timeZone":"03:00:00"}}""", country: "DE");
        NameModule.instance.TrySetDefaultNameAndUpdateCountry();
        NameModule.instance.ChangeName("Nan");
        Assert.Equal("FR", NameModule.instance.Country);
        Assert.Equal(TimeSpan.FromHours(3), Locator.Require<IPlayerTimeZone>().ServerTimeShift);
        Assert.Empty(Told());

        // Reading the property is enough to choose the default warlord and send that choice.
        _ = NameModule.instance.Avatar; // the record names none
        Assert.Equal(["""ChangeAvatar {"avatar_id":"host"}"""], Told());
    }

    [Fact]
    public void Monsters_seen_in_one_frame_are_told_together()
    {
        Login("""{"AttributeBit":{"monstersInfoShown":[4]}}""");
        // 4 is in the record and 5 comes twice, so 5 and 7 remain. They wait for the next frame,
        // which Told runs, and leave as one update; 8 comes after it and gets its own.
        foreach (var id in (int[])[5, 4, 5, 7])
            AttributeModule.instance.SetMonsterShown(id);
        Assert.Equal(["""AddMonstersInfoShown {"monster_list":[5,7]}"""], Told());
        AttributeModule.instance.SetMonsterShown(8);
        Assert.Equal(["""AddMonstersInfoShown {"monster_list":[8]}"""], Told());
    }

    [Fact]
    public void An_outside_id_is_kept_once_and_one_that_says_nothing_is_replaced()
    {
        Login("""{"EnvironmentBit":{"isSendToStatistic":true}}""");
        var accounts = EnvironmentModule.instance;
        accounts.InitAndroidGaidAccount("");
        accounts.InitAndroidGaidAccount("a");
        accounts.InitAndroidGaidAccount("a");
        // Only the beginning is compared, as setDate changes from run to run. The empty id adds no
        // account.
        Assert.StartsWith(
            """SetSendToStatistic {"isSendToStatistic":false} AddAccount {"id":"a","envName":1,"setDate":""", string.Join(' ', Told()));

        accounts.InitIosIdfaAccount(AppTrackingStatus.DENIED, "00000000-0000-0000-0000-000000000000");
        Assert.Single(Told());
        accounts.InitIosIdfaAccount(AppTrackingStatus.DENIED, "00000000-0000-0000-0000-000000000000");
        Assert.Empty(Told());
        // Another id for an envName that already has an account changes that account instead of
        // adding a second.
        accounts.InitIosIdfaAccount(AppTrackingStatus.DENIED, "real");
        Assert.StartsWith("""ChangeAccountData {"envName":2,"id":"real","os":""", Assert.Single(Told()));
    }

    [Fact]
    public void Consent_to_old_terms_does_not_count()
    {
        // The constants ask for version 3, so a consent to version 2 is not enough.
        Login("""{"EnvironmentBit":{"licenseAgreementVers":2}}""");
        Assert.False(EnvironmentModule.instance.LicenseIsAccepted);
        EnvironmentModule.instance.SetLicenseConfirmed(3);
        Assert.True(EnvironmentModule.instance.LicenseIsAccepted);
        EnvironmentModule.instance.SetLicenseRejected();
        Assert.Equal(
            ["""AcceptLicenseAgreement {"accepted":true,"version":3}""", """AcceptLicenseAgreement {"accepted":false,"version":0}"""],
            Told());
    }
}
