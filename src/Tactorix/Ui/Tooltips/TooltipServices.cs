namespace Tactorix.Ui.Tooltips;

/// <summary>The part of the tooltips in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class TooltipServices
{
    public static void RegisterScreens() => Locator.Register<IHints>(() => new HintHider());

    public static void Reset()
    {
    }
}
