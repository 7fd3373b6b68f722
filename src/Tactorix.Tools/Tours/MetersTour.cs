using Tactorix.Tools.Doors;

namespace Tactorix.Tools.Tours;

/// <summary>What developers measure with, and the side buttons that no map of the game has.</summary>
internal sealed class MetersTour : Tour
{
    protected override void Walk()
    {
        var meters = MeterDoor.Open();
        Game.Rest(2);
        Look(window: "Meters");
        Game.Click(meters.Transform.Child("Column/icon_map")!.Owner);
        Game.Rest();
        Look("one less", "Meters");
        Game.Check(meters.Transform.Child("Column")!.ChildCount == 4, "A click must remove its button");
        Initializer.GetUIRoot(Foundation.Async.LayerName.Error).Camera!.Enabled = false;
        SceneObject.DestroyNow(meters);
        Profiler.Enabled = false;
    }
}
