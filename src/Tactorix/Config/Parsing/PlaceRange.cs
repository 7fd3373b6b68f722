using System.Globalization;
using Tactorix.Config.Texts;

namespace Tactorix.Config.Parsing;

/// <summary>A band of ranking places, "4-10"; without a last place it has no end: "11-max".</summary>
/// <remarks>Not used yet. For rewards by place, as its kinds below.</remarks>
public class PlaceRange
{
    public PlaceRange() { }

    public PlaceRange(int min, int? max) => SetRange(min, max);

    /// <summary>Reads "4-10"; any second part that is no number means that the band has no end.</summary>
    public PlaceRange(string rangeStr) =>
        Read(rangeStr.Split('-') is [_, _, ..] parts ? parts : throw new FormatException($"'{rangeStr}' is no range of places"));

    public int min_place { get; private set; }

    public int? max_place { get; private set; }

    protected string Last => max_place?.ToString(CultureInfo.InvariantCulture) ?? "max";

    protected bool IsSingle => max_place == min_place;

    /// <summary>Reads "1,2-5,6-max" into ranges of one kind.</summary>
    public static List<T> ParsePlaceRanges<T>(string rangeStr) where T : PlaceRange, new() =>
        MyUtil.StringToStringList(rangeStr, ',').ConvertAll(ParsePlaceRange<T>);

    /// <summary>A number alone means "from this place on".</summary>
    public static T ParsePlaceRange<T>(string placeStr) where T : PlaceRange, new()
    {
        var range = new T();
        range.Read(placeStr.Split('-'));
        return range;
    }

    public void SetRange(int min, int? max)
    {
        if (max < min)
            throw new ArgumentException($"PlaceRange. min = {min} > max = {max}");
        min_place = min;
        max_place = max;
    }

    public virtual bool InRange(int val) => val >= min_place && (max_place == null || val <= max_place);

    /// <summary>Whether the two, which both have an end, share a place.</summary>
    public bool Intersects(PlaceRange range) => min_place <= range.max_place!.Value && range.min_place <= max_place!.Value;

    /// <summary>Whether one goes on where the other ends.</summary>
    public bool Continuous(PlaceRange range) => max_place + 1 == range.min_place || range.max_place + 1 == min_place;

    public override string ToString() => IsSingle ? $"{min_place} place" : $"{min_place}-{Last} places";

    private void Read(string[] parts) => SetRange(
        int.Parse(parts[0], NumberStyles.Integer, CultureInfo.InvariantCulture),
        parts.Length > 1 && int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var last) ? last : null);
}

public sealed class PvPPlaceRange : PlaceRange
{
    public PvPPlaceRange() { }

    public PvPPlaceRange(int min, int? max) : base(min, max) { }
}

public sealed class LeagueRange : PlaceRange
{
    public LeagueRange() { }

    public LeagueRange(string rangeStr) : base(rangeStr) { }
}

/// <summary>Shows itself in the player's language.</summary>
public sealed class TournamentPlaceRange : PlaceRange
{
    public TournamentPlaceRange() { }

    public TournamentPlaceRange(int min, int? max) : base(min, max) { }

    public override string ToString() => IsSingle
        ? Localization.Localize("#tournament_reward_info_place").Replace("%val%", Last)
        : Localization.Localize("#tournament_reward_info_place_range").Replace("%min%", $"{min_place}").Replace("%max%", Last);
}

/// <summary>Without a last place it is one place only.</summary>
public sealed class FriendRange : PlaceRange
{
    public FriendRange() { }

    public FriendRange(int min, int? max) : base(min, max) { }

    public override bool InRange(int val) => max_place == null ? val == min_place : base.InRange(val);

    public override string ToString() => IsSingle || max_place == null ? $"{min_place}" : $"{min_place}-{max_place}";
}
