using Tactorix.Economy.Shop.Payments;

namespace Tactorix.Startup.Portals;

/// <summary>Registers the services of web pages and portals. <see cref="GameServices"/> determines when.</summary>
public static class PortalServices
{
    /// <summary>Also when the page has said which portal it belongs to: there is no shop but that one's.</summary>
    public static void Register()
    {
        if (!Locator.HasService<IWebManager>())
            Locator.Register<IWebManager>(() => WebManager.instance);
        if (LoginHelper.currentArea == PlayingArea.KONGREGATE)
            Locator.Register<IKongregateShop>(KongregateAPI.instance);
        else if (LoginHelper.currentArea is PlayingArea.ARMOR or PlayingArea.GAMESITE)
            Locator.Register<IArmorShop>(ArmorAPI.instance);
    }
}
