using Tactorix.Economy.Shop.Payments;

namespace Tactorix.Startup.Portals;

/// <summary>The part of web pages in the start of the game. <see cref="GameServices"/> says when it runs.</summary>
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
