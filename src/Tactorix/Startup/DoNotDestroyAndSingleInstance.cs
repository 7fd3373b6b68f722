namespace Tactorix.Startup;

/// <summary>Lets its item outlive its scene. A later item of the same name gives way to it.</summary>
/// <remarks>Not used yet. For scenes that all bring one item, such as a music player.</remarks>
public sealed class DoNotDestroyAndSingleInstance : SceneNode
{
    private static readonly HashSet<string> InstancesFound = [];

    protected override void OnCreated()
    {
        if (InstancesFound.Add(Owner.Name))
            Owner.Persist();
        else
            Destroy(Owner);
    }
}
