/*
 * Splits analytics into event families, so that a sender can address many destinations without
 * knowing which events each one takes. MainStatisticsHandler reads IsInitialized first, then asks
 * the destination for one family property and calls it through "?.", so a null simply ends that
 * event there. BaseStatisticsHandler answers each property by casting itself, which makes a
 * derived class's interface list the only thing that switches families on. A new family needs a
 * property in both types and a forwarding method in MainStatisticsHandler.
 */
namespace Tactorix.Analytics;

/// <summary>One destination of statistics. It returns null for the event families that it does not serve.</summary>
public interface IStatisticsHandler
{
    /// <summary>Whether it takes events now. Read again for every event.</summary>
    bool IsInitialized { get; }

    /// <summary>
    /// Null is a normal answer here and in the properties below, not an error: callers must use
    /// "?." or test for it before they send.
    /// </summary>
    ITutorialStatisticsHandler? TutorialStatisticsHandler { get; }
    ILeagueStatisticsHandler? LeagueStatisticsHandler { get; }
    IBattleStatisticHandler? BattleStatisticHandler { get; }
    ICreativeStatisticHandler? CreativeStatisticHandler { get; }
    IBattlePassStatisticHandler? BattlePassStatisticHandler { get; }
    ITechnicalStatisticHandler? TechnicalStatisticHandler { get; }
    IBundleStatisticHandler? BundleStatisticsHandler { get; }
    IIdleRewardStatisticsHandler? IdleRewardStatisticsHandler { get; }
    ILotStatisticsHandler? LotStatisticsHandler { get; }
    IPaymentStatisticHandler? PaymentStatisticHandler { get; }
    IQuestStatisticHandler? QuestStatisticHandler { get; }
    IRateUsStatisticsHandler? RateUsStatisticsHandler { get; }
    IJourneyStatisticsHandler? JourneyStatisticsHandler { get; }
    IRankUpStatisticHandler? RankUpStatisticHandler { get; }
    ISkanConversionDataStatisticHandler? SkanConversionDataStatisticHandler { get; }
}

/// <summary>A destination that serves exactly the families whose interfaces it implements.</summary>
public abstract class BaseStatisticsHandler : IStatisticsHandler
{
    public abstract bool IsInitialized { get; }

    /// <summary>
    /// The cast looks at the runtime type: a derived class that implements only
    /// ITutorialStatisticsHandler returns itself here and null from the other properties. They are
    /// virtual, so a destination can instead override one to hand out a separate object for that
    /// family.
    /// </summary>
    public virtual ITutorialStatisticsHandler? TutorialStatisticsHandler => this as ITutorialStatisticsHandler;
    public virtual ILeagueStatisticsHandler? LeagueStatisticsHandler => this as ILeagueStatisticsHandler;
    public virtual IBattleStatisticHandler? BattleStatisticHandler => this as IBattleStatisticHandler;
    public virtual ICreativeStatisticHandler? CreativeStatisticHandler => this as ICreativeStatisticHandler;
    public virtual IBattlePassStatisticHandler? BattlePassStatisticHandler => this as IBattlePassStatisticHandler;
    public virtual ITechnicalStatisticHandler? TechnicalStatisticHandler => this as ITechnicalStatisticHandler;
    public virtual IBundleStatisticHandler? BundleStatisticsHandler => this as IBundleStatisticHandler;
    public virtual IIdleRewardStatisticsHandler? IdleRewardStatisticsHandler => this as IIdleRewardStatisticsHandler;
    public virtual ILotStatisticsHandler? LotStatisticsHandler => this as ILotStatisticsHandler;
    public virtual IPaymentStatisticHandler? PaymentStatisticHandler => this as IPaymentStatisticHandler;
    public virtual IQuestStatisticHandler? QuestStatisticHandler => this as IQuestStatisticHandler;
    public virtual IRateUsStatisticsHandler? RateUsStatisticsHandler => this as IRateUsStatisticsHandler;
    public virtual IJourneyStatisticsHandler? JourneyStatisticsHandler => this as IJourneyStatisticsHandler;
    public virtual IRankUpStatisticHandler? RankUpStatisticHandler => this as IRankUpStatisticHandler;
    public virtual ISkanConversionDataStatisticHandler? SkanConversionDataStatisticHandler => this as ISkanConversionDataStatisticHandler;
}
