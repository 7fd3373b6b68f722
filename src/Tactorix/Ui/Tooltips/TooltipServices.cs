namespace Tactorix.Ui.Tooltips;

/// <summary>The part of the tooltips in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class TooltipServices
{
    public static void Reset()
    {
        Hint.InstantHide();
        Universal.HintCore.Hide();
        HintHider.HideAllActiveHints();
    }
}
