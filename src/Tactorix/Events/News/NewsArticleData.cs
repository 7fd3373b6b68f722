/*
 * Joins an article's table row to what the player has done with it. Nearly all members read
 * through to one of the two objects, and nothing is stored here, so a flag changed in the save
 * data shows in ShowPimp at its next read.
 */
using Tactorix.Events.MiniEvents;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.News;

public sealed class NewsArticleSaveData : EventSaveData
{
    public bool HasBeenShown { get; set; }

    public bool RewardsHasBeenClaimed { get; set; }
}

/// <summary>An article that has come out.</summary>
public sealed class NewsArticleData(NewsArticleConfigData config, NewsArticleSaveData saveData) : MiniEventData
{
    public NewsArticleConfigData NewsArticleConfigData => config;

    public NewsArticleSaveData SaveData => saveData;

    public override MiniEventConfigData MiniEventConfigData => config;

    public override EventSaveData MiniEventSaveData => saveData;

    public override int Order => 1;

    public override bool HasTimer => false;

    public override string ButtonLocalizationId => config.ButtonText;

    public override string CurrentButtonSprite => config.ButtonImage;

    public IReadOnlyList<IMiniEventReward> Rewards => config.Rewards;

    /// <summary>Old news brings a new player neither a badge nor a reward.</summary>
    public bool OlderThanAccount => config.StartDate <= Locator.GetService<IProfileFacts>()?.CreatedProfileDatetime;

    /// <summary>
    /// With rewards, a seen article keeps its badge until they are claimed; without any, seeing it
    /// is enough. If the profile or its date is missing, the comparison in OlderThanAccount is
    /// false and the article counts as new.
    /// </summary>
    public override bool ShowPimp =>
        !OlderThanAccount && (!saveData.HasBeenShown || (Rewards.Count > 0 && !saveData.RewardsHasBeenClaimed));

    public override bool IsExhausted => false;
}
