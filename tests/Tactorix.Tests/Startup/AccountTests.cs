/*
 * Covers the choice between two profiles when logins are linked, and the list of accounts saved on
 * the device. Choose is given previews built by Preview from a short code and returns the login to
 * keep and the one to link, if any. AccountsManager keeps its accounts in Preferences, so the last
 * test can damage the list there directly.
 */
using Tactorix.Net.Players;
using Tactorix.Startup;
using Tactorix.Startup.Accounts;

namespace Tactorix.Tests.Startup;

public sealed class AccountTests : GameTest
{
    /// <param name="logins">
    /// For each: its type's first letter, its profile or "-", its rank and league; "n" has a name, "p" has paid, "t" has had lessons.
    /// </param>
    [Theory]
    [InlineData("Fa11nt Lb21nt", LoginType.Facebook, "Local Facebook")]
    [InlineData("Fa12nt Lb11nt", LoginType.Facebook, "Facebook Local")]
    [InlineData("Fa11np Lb99nt", LoginType.Local, "Facebook Local")]
    [InlineData("Fa99pt Lb11n", LoginType.Local, "Local Facebook")]
    [InlineData("Fa99n Lb11nt", LoginType.Local, "Local Facebook")]
    [InlineData("Fa11nt Lb11nt", LoginType.Facebook, "Facebook ")]
    [InlineData("Fa11nt La11nt", LoginType.Local, "Facebook ")]
    [InlineData("F-11 La11", LoginType.Local, "Local Facebook")]
    public void The_most_advanced_profile_is_kept_when_accounts_are_linked(string logins, LoginType current, string expected)
    {
        // A name counts before a payment, a payment before lessons, and lessons before rank and
        // league. Thus "Fa99pt" loses to "Lb11n", which has a name. When nothing differs the
        // current login stays, and then, as with two logins of one profile, there is nothing to
        // link.
        var (best, toLink) = LinkAccountsHelper.Choose(logins.Split(' ').Select(Preview), current);
        Assert.Equal(expected, $"{best.LoginType} {toLink?.LoginType}");
    }

    [Fact]
    public void A_saved_account_keeps_what_is_known_of_it_when_it_is_edited()
    {
        AccountsManager.SetAccount(new("aunt", "old"));
        AccountsManager.SetAccount(new("uncle", "other"));
        AccountsManager.SetAccount(new("aunt", "first"));
        AccountsManager.UpdateAccountAttributes("first", "Pip & <Co>", "K7M", "17");
        // No account has this id, so nothing may be stored for it; its attributes are still the
        // empty ones below.
        AccountsManager.UpdateAccountAttributes("stranger", "Who", "", "");
        AccountsManager.SetChosenAccount(AccountsManager.GetAccounts()[0]);

        // Name and id both change here, yet the attributes and the choice, which were saved under
        // the old id, must follow. The edited account moves to the end of the list.
        AccountsManager.EditAccount(AccountsManager.GetAccounts()[0], "granny", "second");

        Assert.Equal(
            ["uncle other ", "granny second Pip & <Co>"],
            AccountsManager.GetAccounts().Select(one => $"{one.AccountName} {one.Account_Id} {one.attributes.user_nickname}"));
        Assert.Equal("second", AccountsManager.GetChosenAccountId());
        Assert.Equal(new(), AccountsManager.GetAccountAttributes("stranger"));
        AccountsManager.DeleteAllAccounts();
        Assert.Empty(AccountsManager.GetAccounts());
    }

    [Fact]
    public void A_damaged_list_of_accounts_gives_the_sound_ones()
    {
        AccountsManager.SetAccount(new("aunt", "first"));
        // Overwrites the list of names only. "gone" has no stored account behind it and is logged
        // and left out.
        Preferences.SetString("ALL_ACCOUNTS_KEY", "gone,aunt");

        Assert.Equal("aunt", Assert.Single(AccountsManager.GetAccounts()).AccountName);
        ExpectLogged("No Account is saved for gone");
    }

    /// <summary>
    /// Flags are looked for in the whole code, so a profile's letter must not be n, p or t. Rank
    /// and league are one digit each, and "-" becomes an empty profile id.
    /// </summary>
    private static ProfilePreviewData Preview(string login) => new()
    {
        LoginType = login[0] == 'F' ? LoginType.Facebook : LoginType.Local,
        profile_id = login[1..2].Trim('-'),
        rank = login[2] - '0',
        league = login[3] - '0',
        NameBit = login.Contains('n') ? new() : null,
        IsPaying = login.Contains('p'),
        TutorialBit = login.Contains('t') ? new() : null,
    };
}
