namespace Tactorix.Startup;

/// <summary>Lets its item outlive its scene. A later item of the same name gives way to it.</summary>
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
