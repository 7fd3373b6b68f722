using System.Globalization;

namespace Tactorix.Events.MiniEvents.Tables;

/// <summary>What an entry of the events' list shows of an event.</summary>
public interface IMiniEventButtonData
{
    int Id { get; }
    bool HasTimer { get; }

    /// <summary>The text key of its name.</summary>
    string ButtonLocalizationId { get; }
    string CurrentButtonSprite { get; }

    /// <summary>The activity that the event belongs to.</summary>
    string Action_ID { get; }
    int Order { get; }
}

public interface IMiniEventVisualHelperUser
{
    /// <summary>Also the name of the page's colours.</summary>
    string Background { get; }
}

public interface IMiniEventConfigData
{
    int Id { get; }
    string Name { get; }
    string GroupType { get; }
    MiniEventType EventType { get; }
    string Category { get; }
    int Pool { get; }
    int Order { get; }
    string Background { get; }
    string CurrentButtonSprite { get; }
    string TimeToReset { get; }

    bool CanStartEvent();
}

/// <summary>A live event as it is configured: a row of the table "MiniEvents", or an entry of the list that has none.</summary>
public class MiniEventConfigData : IMiniEventConfigData, IMiniEventButtonData, IMiniEventVisualHelperUser
{
    private const string ButtonLocalizationFirstPart = "#me_button_title_";

    protected MiniEventConfigData()
    {
    }

    public MiniEventConfigData(Serialization.Tables.MiniEventConfigData table, int i)
    {
        Id = int.Parse(table.id[i], CultureInfo.InvariantCulture);
        Name = table.name[i];
        GroupType = table.type[i];
        EventType = MiniEventUtils.StringToMiniEventType(table.event_type[i]);
        Category = table.category[i];
        Pool = Cells.IntOr(table.pool[i], 0);
        Order = int.Parse(table.order[i], CultureInfo.InvariantCulture);
        UnlockData = MiniEventUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i]);
        Background = table.background[i];
        PageButtonSprite = table.page_button_sprite[i];
        Action_ID = table.activity_id[i];
        TimeToReset = table.time_to_reset[i];
        ForceRegenerateDate = table.regenerate_date[i].Length == 0
            ? default
            : MyUtil.ParseDateTimeFromString(table.regenerate_date[i], "dd.MM.yyyy HH:mm:ss");
    }

    public int Id { get; protected init; }

    /// <summary>The key of its save record.</summary>
    public string StringId => field ??= Id.ToString(CultureInfo.InvariantCulture);

    public string Name { get; } = "";

    /// <summary>The section of the events' window.</summary>
    public string GroupType { get; protected init; } = "";

    public MiniEventType EventType { get; protected init; }

    /// <summary>Names the lots, quests, days or wheel that the event shows.</summary>
    public string Category { get; } = "";

    /// <summary>How many quests are drawn; 0 for the first that the player can do.</summary>
    public int Pool { get; }

    public int Order { get; protected init; }

    public IReadOnlyList<IMiniEventUnlockData> UnlockData { get; } = [];

    public virtual string Background { get; } = "";

    public virtual string PageButtonSprite { get; } = "";

    public string Action_ID { get; } = "";

    /// <summary>"hour:minute" at which the lots are renewed each day; empty for never.</summary>
    public string TimeToReset { get; } = "";

    /// <summary>An event that began before it ends as soon as it has passed.</summary>
    public DateTime ForceRegenerateDate { get; }

    public bool HasTimer => EventType != MiniEventType.ExchangeCode;

    public string ButtonLocalizationId => ButtonLocalizationFirstPart + StringId;

    public string CurrentButtonSprite => PageButtonSprite;

    public bool IsLocked => !CanStartEvent();

    public bool CanStartEvent() => UnlockData.All(unlock => unlock.IsUnlocked());
}

public sealed class MiniEventQuestConfigData(Serialization.Tables.MiniEventConfigData table, int i) : MiniEventConfigData(table, i);

public sealed class MiniEventShopConfigData(Serialization.Tables.MiniEventConfigData table, int i) : MiniEventConfigData(table, i);

public sealed class MiniEventChainConfigData(Serialization.Tables.MiniEventConfigData table, int i) : MiniEventConfigData(table, i);

public sealed class MiniEventRouletteConfigData(Serialization.Tables.MiniEventConfigData table, int i) : MiniEventConfigData(table, i);

public sealed class MiniEventLoginBonusConfigData(Serialization.Tables.MiniEventConfigData table, int i) : MiniEventConfigData(table, i);

/// <summary>The entry for codes, the last one in its section.</summary>
public sealed class MiniEventRedeemConfigData : MiniEventConfigData
{
    public MiniEventRedeemConfigData(string groupType)
    {
        GroupType = groupType;
        EventType = MiniEventType.ExchangeCode;
        Order = int.MaxValue;
    }
}
