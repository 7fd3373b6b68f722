/*
 * Builds one loader and one controller, and exposes that controller under three interfaces, so
 * providing, refreshing and claiming share one object's state. The table's provider has to be
 * registered in Locator before the constructor runs, or it throws.
 */
using Tactorix.Net;

namespace Tactorix.Meta.Hub.DailyBonus;

/// <summary>Assembles the daily bonus and loads its data from the server.</summary>
public sealed class DailyBonusRoot : IDailyBonusRoot
{
    private readonly DailyBonusController _controller;

    public DailyBonusRoot()
    {
        var days = Locator.GetService<IDayStaticDataProvider>() ?? throw new InvalidOperationException("The daily bonus needs its table");
        var loader = new ServerDailyBonusLoader(new DailyBonusFabric(days));
        // A missing server link is tolerated: the loader is then just not registered as a handler.
        Locator.GetService<IServerLink>()?.AddHandler(loader);
        DailyBonusLoader = loader;
        _controller = new(loader, new DateTimeModuleAdapter());
    }

    public IDailyBonusProvider DailyBonusProvider => _controller;
    public IDailyBonusRefreshController DailyBonusRefreshController => _controller;
    public IDailyBonusClaimController DailyBonusClaimController => _controller;
    public IDailyBonusLoader DailyBonusLoader { get; }
}
