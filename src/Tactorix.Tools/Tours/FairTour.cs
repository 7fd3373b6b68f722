using Tactorix.Events.Views;

namespace Tactorix.Tools.Tours;

/// <summary>Every kind of page of the fair: new, half done and finished.</summary>
internal sealed class FairTour : Tour
{
    protected override void Walk()
    {
        Game.OpenFair();
        Game.EnterFair();
        Look("gifts");
        Game.OpenEvent(2);
        Look("errands");
        Game.OpenEvent(3);
        Look("stall");
        Game.OpenEvent(0);
        Look("codes");
        Game.OpenSection("news");
        Look("news");
        Game.Back();
        Game.Rest();
        Game.WaitForEvent(21);
        Game.EnterFair();
        Game.OpenSection("fair");
        Game.OpenEvent(21);
        Look("wheel");
        Game.OpenEvent(22);
        Look("beans");
        Game.Back();
        Game.Rest();
        Game.WaitForEvent(31);
        Game.EnterFair();
        Game.OpenSection("fair");
        Game.OpenEvent(31);
        Look("ladder");
    }
}
