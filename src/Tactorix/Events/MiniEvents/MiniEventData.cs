using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

public interface IMiniEventPimpOwner
{
    /// <summary>Whether it wears a badge.</summary>
    bool ShowPimp { get; }

    /// <summary>Whether the player has opened its page.</summary>
    bool IsSeen { get; }

    /// <summary>Whether it has nothing left to offer.</summary>
    bool IsExhausted { get; }
}

public interface IMiniEventButtonWithPimp : IMiniEventButtonData, IMiniEventPimpOwner;

/// <summary>An entry of the events' window: how it is configured, and what the player's profile keeps of it.</summary>
public abstract class MiniEventData : IMiniEventButtonWithPimp
{
    public abstract MiniEventConfigData MiniEventConfigData { get; }

    /// <summary>Null for an entry that isn't saved.</summary>
    public abstract EventSaveData? MiniEventSaveData { get; }

    public int Id => MiniEventConfigData.Id;

    public string Action_ID => MiniEventConfigData.Action_ID;

    public virtual bool HasTimer => MiniEventConfigData.HasTimer;

    public virtual string ButtonLocalizationId => MiniEventConfigData.ButtonLocalizationId;

    public virtual string CurrentButtonSprite => MiniEventConfigData.CurrentButtonSprite;

    public virtual int Order => MiniEventConfigData.Order;

    public virtual bool IsSeen => MiniEventSaveData?.is_seen == true;

    public abstract bool ShowPimp { get; }

    public abstract bool IsExhausted { get; }

    /// <summary>The text key of what its header says.</summary>
    public virtual string GetHeaderDescriptionKey() => string.Create(CultureInfo.InvariantCulture, $"#mini_event_top_element_{Id}_descr");

    /// <summary>How far the player is, as a text; empty for most.</summary>
    public virtual string GetCounterLocalize() => "";
}

/// <summary>The entry for codes.</summary>
public sealed class MiniEventRedeemData(MiniEventConfigData configData, EventSaveData? saveData) : MiniEventData
{
    public MiniEventConfigData MiniEventConfigRedeemData => configData;

    public override MiniEventConfigData MiniEventConfigData => configData;

    public override EventSaveData? MiniEventSaveData => saveData;

    public override string CurrentButtonSprite => Locator.GetService<IConstants>()?.exchange_rewards_icon ?? "";

    public override int Order => int.MaxValue;

    public override bool IsSeen => true;

    public override bool ShowPimp => false;

    public override bool IsExhausted => false;
}
