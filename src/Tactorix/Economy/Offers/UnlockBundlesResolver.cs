/*
 * Decides from one table row whether an offer or group may begin. BinaryUnlock gets the row's type
 * and value texts together with Read, which turns a pair into a condition: UnlockBundleGroupData
 * for the kinds listed here, UnlockData for the rest. Values are parsed once, in the constructor,
 * while the player's history, payments and events are looked up anew at each check, so the history
 * service must be registered by then.
 */
using System.Globalization;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Offers;

/// <summary>
/// When an offer or a group of offers may begin. Beside the game's usual conditions there are some on the offers that the player has had.
/// </summary>
public sealed class UnlockBundlesResolver(IUnlockBundlesConfig table, int i)
{
    private readonly BinaryUnlock _unlock = new(table.binary_unlock_type[i], table.binary_unlock_value[i], Read);

    /// <summary>
    /// The names are the words used in the table, so renaming one breaks the rows that use it. The
    /// numbers must run from 0 without gaps, because Read casts a position among the names to this
    /// type.
    /// </summary>
    public enum UnlockGroupType
    {
        have_no_payment_after_date = 0,
        group_payment_count_max = 1,
        group_generated_count_max = 2,
        group_payment_count_min = 3,
        min_last_generate_time = 4,
        min_bundle_group_purchase = 5,
        max_bundle_group_purchase = 6,
        has_event_name = 7,
    }

    public bool IsUnlocked => _unlock.IsUnlocked();

    /// <summary>
    /// The position found doubles as the enum value: "group_payment_count_min" is at 3 and becomes
    /// that member. The comparison is exact, and a word that isn't found gives -1 and goes to
    /// UnlockData.
    /// </summary>
    private static IUnlockData Read(string type, string value) =>
        Array.IndexOf(Enum.GetNames<UnlockGroupType>(), type) is >= 0 and var kind
            ? new UnlockBundleGroupData((UnlockGroupType)kind, value)
            : new UnlockData(type, value);
}

/// <summary>A condition on the player's payments, on past groups of offers, or on a running event.</summary>
public sealed class UnlockBundleGroupData : IUnlockData
{
    private readonly UnlockBundlesResolver.UnlockGroupType _type;
    private readonly DateTime _unlockDate;
    private readonly decimal _unlockDecimal;
    private readonly string _unlockId = "";

    /// <param name="value">A date, the name of an event, or a type of groups and a number: "daily:3".</param>
    public UnlockBundleGroupData(UnlockBundlesResolver.UnlockGroupType type, string value)
    {
        _type = type;
        switch (type)
        {
            case UnlockBundlesResolver.UnlockGroupType.have_no_payment_after_date:
                _unlockDate = MyUtil.ParseDateTimeFromString(value, BundleUtils.DateTimeFormatShort);
                break;
            case UnlockBundlesResolver.UnlockGroupType.has_event_name:
                _unlockId = value;
                break;
            // Covers the values 1 to 6, which share one format: "daily:3" gives the id "daily" and
            // the number 3. Parts after a second colon are ignored, and a value without a colon
            // throws.
            case >= UnlockBundlesResolver.UnlockGroupType.group_payment_count_max
                and <= UnlockBundlesResolver.UnlockGroupType.max_bundle_group_purchase:
                if (value.Split(':') is not [var group, var number, ..])
                    throw new FormatException($"{type} takes a type of groups and a number, not {value}");
                _unlockId = group;
                // The invariant culture keeps the point as decimal separator whatever the language
                // of the device.
                _unlockDecimal = decimal.Parse(number, CultureInfo.InvariantCulture);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }

    UnlockType IUnlockData.Type => throw new NotImplementedException();

    UnlockType IUnlockData.UniqueType => throw new NotImplementedException();

    float IUnlockData.Value => throw new NotImplementedException();

    private static IBundleServerDataController History => Locator.Require<IBundleServerDataController>();

    /// <summary>
    /// Maxima are exclusive and minima inclusive: with "daily:3" group_payment_count_max holds for
    /// 0 to 2 purchases and group_payment_count_min from 3 on. For min_last_generate_time the
    /// number is whole seconds; a type that never ran has the smallest date and so passes any
    /// ordinary wait. The last arm can only be has_event_name, as the constructor refuses other
    /// values.
    /// </summary>
    public bool IsUnlocked() => _type switch
    {
        UnlockBundlesResolver.UnlockGroupType.have_no_payment_after_date => BankModule.instance.LastPaymentDataTime < _unlockDate,
        UnlockBundlesResolver.UnlockGroupType.group_payment_count_max => History.GetBundleGroupPurchasedTimes(_unlockId) < _unlockDecimal,
        UnlockBundlesResolver.UnlockGroupType.group_generated_count_max => History.GetGenerateGroupTimes(_unlockId) < _unlockDecimal,
        UnlockBundlesResolver.UnlockGroupType.group_payment_count_min => History.GetBundleGroupPurchasedTimes(_unlockId) >= _unlockDecimal,
        UnlockBundlesResolver.UnlockGroupType.min_last_generate_time =>
            Math.Truncate((DateTimeModule.ServerNow - History.GetLastGenerateGroupTime(_unlockId)).TotalSeconds) >= (double)_unlockDecimal,
        UnlockBundlesResolver.UnlockGroupType.min_bundle_group_purchase => History.GetBundleGroupMaxPurchased(_unlockId) >= _unlockDecimal,
        UnlockBundlesResolver.UnlockGroupType.max_bundle_group_purchase => History.GetBundleGroupMaxPurchased(_unlockId) < _unlockDecimal,
        _ => Locator.GetService<IMiniEventModule>()?.HasActiveMiniEventByName(_unlockId) == true,
    };

    bool IUnlockData.IsUnlocked(float value) => throw new NotImplementedException();

    string IUnlockData.GetName() => throw new NotImplementedException();

    string IUnlockData.GetLocalizationKeyName() => throw new NotImplementedException();

    string IUnlockData.GetLocalizedValue() => throw new NotImplementedException();

    string IUnlockData.GetDescription(bool shortVersion) => throw new NotImplementedException();
}
