using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;

namespace Tactorix.Player.SaveBits;

/// <summary>What the player has of the resources that are not items.</summary>
public sealed class ResourceBit : UserDataSaveBit
{
    public override string name => "ResourceBit";

    public Dictionary<ResourceType, int> resources { get; set; } = [];

    public static bool ResourceHasMax(ResourceType type) => Constants.ResourceHasMax(type);

    /// <summary>Throws for a resource without a limit.</summary>
    public static int GetResourceMaxCount(ResourceType type) => Constants.ResourceHasMax(type)
        ? Constants.GetResourceMaxCount(type)
        : throw new IOException($"SetResourceMaxCount. {type} Has no Max Count!");

    public int GetResource(ResourceType type) => resources.GetValueOrDefault(type);

    /// <summary>Stops at the resource's limit and, with an error in the log, at 0.</summary>
    public void ChangeResource(ResourceType type, int delta)
    {
        SetResource(type, (int)Math.Min((long)GetResource(type) + delta, int.MaxValue));
        if (resources[type] >= 0)
            return;
        Log.Error($"resource {type} count is lower than zero: {resources[type]}");
        resources[type] = 0;
    }

    /// <summary>Stops at the resource's limit.</summary>
    public void SetResource(ResourceType type, int count) =>
        resources[type] = Constants.ResourceHasMax(type) ? Math.Min(count, Constants.GetResourceMaxCount(type)) : count;

    /// <summary>New players get the start amounts.</summary>
    protected override void Complete(bool isNew)
    {
        if (resources.Count == 0)
            resources = UserResourcesUtil.GetAllResourceTypes().ToDictionary(type => type, Constants.GetResourceStartCount);
    }
}
