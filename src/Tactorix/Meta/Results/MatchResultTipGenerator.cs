using Tactorix.Config.Texts;

namespace Tactorix.Meta.Results;

/// <summary>Picks a remark on the place that the player has reached. Without a phrase for the place the label stays as it is.</summary>
public sealed class MatchResultTipGenerator
{
    private const string _top1PhraseLocKey = "#match_complete_top_1_phrase_";
    private const string _top2Or3PhraseLocKey = "#match_complete_top_2_3_phrase_";
    private const string _top4EtcPhraseLocKey = "#match_complete_defeat_phrase_";

    private static List<string>? _keyPoolPlace1, _keyPoolPlace2Or3, _keyPoolPlace4Etc;

    public void LocalizeSubheader(int place, LabelWidget victoryLabel, LabelWidget defeatLabel)
    {
        if (PickKey(place) is { } key)
            Localization.Localize(IsTop(place) ? victoryLabel : defeatLabel, key);
    }

    public void LocalizeSubheader(int place, CanvasText victoryLabel, CanvasText defeatLabel)
    {
        if (PickKey(place) is { } key)
            Localization.Localize(IsTop(place) ? victoryLabel : defeatLabel, key);
    }

    private static bool IsTop(int place) => place is >= 1 and <= MatchCompleteInfo.PlaceForVictory;

    private static string? PickKey(int place)
    {
        var pool = place == 1 ? _keyPoolPlace1 ??= FindKeys(_top1PhraseLocKey)
            : IsTop(place) ? _keyPoolPlace2Or3 ??= FindKeys(_top2Or3PhraseLocKey)
            : _keyPoolPlace4Etc ??= FindKeys(_top4EtcPhraseLocKey);
        return pool.Count > 0 ? pool.GetRandom() : null;
    }

    /// <summary>The phrases are numbered from 1; the first gap ends them.</summary>
    private static List<string> FindKeys(string prefix) =>
        [.. Enumerable.Range(1, int.MaxValue - 1).Select(number => prefix + number).TakeWhile(Localization.instance.HasKey)];
}
