/*
 * Translates the campaign's resource names into the game's resource types and forwards each call
 * to the resource module. It keeps no counts of its own, so every answer is the module's current
 * one. The two changing calls differ in their update data: ChangeResource passes a fixed
 * DontSendMe, SpendResource the caller's.
 */
using Tactorix.Config.Currencies;
using Tactorix.Net;

namespace Tactorix.Journey.Services;

/// <summary>The player's resources, by the campaign's names.</summary>
public interface IJourneyResourceUserData
{
    int GetResourceCount(AbstractResource resource);

    /// <summary>In memory only; nothing is sent to the server.</summary>
    void ChangeResource(AbstractResource resource, int delta);

    void SpendResource(AbstractResource resource, int delta, ProfileUpdateData updateData);

    bool IsEnoughResource(AbstractResource resource, int delta);

    int GetMaxResourceCount(AbstractResource resource);

    bool ResourceIsMax(AbstractResource resource);

    bool ResourceHasMax(AbstractResource resource);
}

/// <inheritdoc/>
public sealed class JourneyResourceUserData(IJourneyUserResourceModule resourceModule) : IJourneyResourceUserData
{
    public int GetResourceCount(AbstractResource resource) => resourceModule.GetResourceCount(TypeOf(resource));

    public void ChangeResource(AbstractResource resource, int delta) =>
        resourceModule.ChangeResource(TypeOf(resource), delta, ProfileUpdateData.DontSendMe);

    /// <summary>
    /// The caller owns the update data and hands it in; nothing here checks beforehand whether the
    /// player has enough, which IsEnoughResource answers.
    /// </summary>
    public void SpendResource(AbstractResource resource, int delta, ProfileUpdateData updateData) =>
        resourceModule.SpendResource(TypeOf(resource), delta, updateData);

    public bool IsEnoughResource(AbstractResource resource, int delta) => resourceModule.IsEnoughResource(TypeOf(resource), delta);

    public int GetMaxResourceCount(AbstractResource resource) => resourceModule.GetMaxResourceCount(TypeOf(resource));

    public bool ResourceIsMax(AbstractResource resource) => resourceModule.ResourceIsMax(TypeOf(resource));

    public bool ResourceHasMax(AbstractResource resource) => resourceModule.ResourceHasMax(TypeOf(resource));

    /// <summary>
    /// Every method goes through this conversion, so a new campaign resource must be known to it
    /// before any of them can be used with it.
    /// </summary>
    private static ResourceType TypeOf(AbstractResource resource) => InterprojectUtils.ConvertToProjectResource(resource);
}
