using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Events.Views;

/// <summary>The ways from the events' window to the players' group and chat.</summary>
internal static class SocialButtons
{
    /// <summary>A page that the game doesn't have gets no button.</summary>
    public static void Bind(CNVSButtonListener facebook, CNVSButtonListener discord, IExchangeRewardsController links)
    {
        facebook.Owner.SetActive(!string.IsNullOrEmpty(links.FacebookGroupUrl));
        discord.Owner.SetActive(!string.IsNullOrEmpty(links.DiscordUrl));
        ButtonEventListener.SetFunctionToButton(facebook, MiniEventUtils.OpenFacebookPage);
        ButtonEventListener.SetFunctionToButton(discord, MiniEventUtils.OpenDiscordPage);
    }
}
