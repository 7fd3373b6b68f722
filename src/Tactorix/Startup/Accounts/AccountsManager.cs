/*
 * Stores named logins in the preferences and marks one of them as chosen. One key holds the
 * comma-joined names, each name is itself the key of its login id, and the login id plus a suffix
 * is the key of the serialised attributes. Nothing is cached, so each call reads the preferences
 * again. SetAccount has to list an account before SetChosenAccount or UpdateAccountAttributes will
 * act on it.
 */
namespace Tactorix.Startup.Accounts;

/// <summary>A login that a developer has given a name.</summary>
public sealed record UserAccount(string AccountName, string Account_Id)
{
    public UserAccountAttributes attributes { get; init; } = new();
}

/// <summary>Of the profile that was last played with an account.</summary>
public sealed record UserAccountAttributes
{
    public string user_nickname { get; set; } = "";
    public string redeem { get; set; } = "";
    public string profileId { get; set; } = "";
}

/// <summary>The test accounts between which developers switch, kept in the preferences.</summary>
public static class AccountsManager
{
    /// <summary>
    /// Attributes belong to the login id and not to the name: login 42 has them under
    /// "42_attributes", so two names with the same login share them.
    /// </summary>
    private const string ALL_ACCOUNTS_KEY = "ALL_ACCOUNTS_KEY", CHOSEN_ACCOUNT_KEY = "CHOSEN_ACCOUNT_KEY", ATTRIBUTES_KEY = "_attributes";

    /// <summary>
    /// The comma is the separator, so a name must not contain one: "a,b" comes back as two
    /// accounts. A missing or empty list gives no names.
    /// </summary>
    private static List<string> Names => Preferences.GetString(ALL_ACCOUNTS_KEY) is { Length: > 0 } names ? [.. names.Split(',')] : [];

    /// <summary>
    /// A listed name whose login is missing or empty is logged and left out of the result, but it
    /// stays in the stored list.
    /// </summary>
    public static List<UserAccount> GetAccounts()
    {
        var accounts = new List<UserAccount>();
        foreach (var name in Names)
        {
            if (!Preferences.Has(name))
                Log.Error("No Account is saved for " + name);
            else if (Preferences.GetString(name) is { Length: > 0 } id)
                accounts.Add(new(name, id) { attributes = GetAccountAttributes(id) });
            else
                Log.Error("Account_ID is IsNullOrEmpty for " + name);
        }
        return accounts;
    }

    /// <summary>
    /// Falls back to an object with empty strings when nothing is stored or the text yields null,
    /// so callers need no null check.
    /// </summary>
    public static UserAccountAttributes GetAccountAttributes(string account_id) =>
        (Preferences.GetString(account_id + ATTRIBUTES_KEY) is { Length: > 0 } text
            ? MyUtil.StringToObject<UserAccountAttributes>(text)
            : null) ?? new();

    /// <summary>A name that is known gets the new login.</summary>
    public static void SetAccount(UserAccount account)
    {
        // This write is not saved by itself; the Save inside Keep covers both the list and the
        // login.
        Preferences.SetString(
            ALL_ACCOUNTS_KEY, string.Join(',', Names.Contains(account.AccountName) ? Names : Names.Append(account.AccountName)));
        Keep(account.AccountName, account.Account_Id);
    }

    public static void DeleteAccount(UserAccount account)
    {
        if (!Preferences.Has(ALL_ACCOUNTS_KEY))
        {
            Log.Error("ALL_ACCOUNTS_KEY not set in PrefStore");
            return;
        }
        if (IsListed(account))
            Preferences.SetString(ALL_ACCOUNTS_KEY, string.Join(',', Names.Where(name => name != account.AccountName)));
        // Runs for an unlisted name too, which IsListed has only logged. The attributes' key comes
        // from the id passed in, not from the id stored under the name.
        Drop(account.AccountName, account.Account_Id + ATTRIBUTES_KEY);
    }

    /// <summary>Their attributes stay.</summary>
    public static void DeleteAllAccounts() => Drop([.. Names, ALL_ACCOUNTS_KEY]);

    /// <summary>
    /// Stores the login id that the caller passes, not the one kept under the name; the name only
    /// serves to check that the account exists.
    /// </summary>
    public static void SetChosenAccount(UserAccount account)
    {
        if (!Preferences.Has(ALL_ACCOUNTS_KEY) || !IsListed(account))
            return;
        if (Preferences.Has(account.AccountName))
            Keep(CHOSEN_ACCOUNT_KEY, account.Account_Id);
        else
            Log.Error("No Account is saved for " + account.AccountName);
    }

    /// <summary>Empty for none.</summary>
    public static string GetChosenAccountId() => Preferences.GetString(CHOSEN_ACCOUNT_KEY);

    /// <summary>The chosen account is known by its login id alone.</summary>
    public static string GetChosenAccountName() => GetChosenAccountId();

    public static void UnchooseChosenAccount() => Drop(CHOSEN_ACCOUNT_KEY);

    /// <summary>Does nothing for a login without an account here, such as any player's.</summary>
    public static void UpdateAccountAttributes(string account_id, string user_nickname, string redeem, string profileId)
    {
        if (GetAccounts().Exists(account => account.Account_Id == account_id))
            Keep(
                account_id + ATTRIBUTES_KEY,
                MyUtil.ObjectToString(new UserAccountAttributes { user_nickname = user_nickname, redeem = redeem, profileId = profileId }));
    }

    /// <summary>It keeps its attributes, and stays chosen if it was.</summary>
    public static void EditAccount(UserAccount account, string new_name, string new_id)
    {
        var (wasChosen, edited) = (GetChosenAccountId() == account.Account_Id, new UserAccount(new_name, new_id));
        // The order matters. DeleteAccount drops the old attributes, so they are written back from
        // the object passed in, and SetAccount has to come first because UpdateAccountAttributes
        // ignores unknown logins. Changing a/1 to b/2 removes "a" and "1_attributes", writes "b"
        // and "2_attributes", and moves the choice from 1 to 2.
        DeleteAccount(account);
        SetAccount(edited);
        UpdateAccountAttributes(new_id, account.attributes.user_nickname, account.attributes.redeem, account.attributes.profileId);
        if (wasChosen)
            SetChosenAccount(edited);
    }

    private static bool IsListed(UserAccount account)
    {
        var isListed = Names.Contains(account.AccountName);
        if (!isListed)
            Log.Error($"Account with name {account.AccountName}is not saved in ALL_ACCOUNTS_KEY");
        return isListed;
    }

    private static void Keep(string key, string value)
    {
        Preferences.SetString(key, value);
        Preferences.Save();
    }

    private static void Drop(params string[] keys)
    {
        foreach (var key in keys)
            Preferences.Delete(key);
        Preferences.Save();
    }
}
