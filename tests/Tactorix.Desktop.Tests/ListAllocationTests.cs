/*
 * Scrolls two list scenes of the gallery through ListRide and demands that each reaches its far
 * end, since a list that stood still would allocate nothing either.
 */
using Tactorix.Tools.Gallery.Lists;

namespace Tactorix.Desktop.Tests;

public sealed class ListAllocationTests : IDisposable
{
    [Theory]
    [InlineData(typeof(Carousels))]
    [InlineData(typeof(SliderLists))]
    public void A_thousand_rewards_scroll_without_allocating(Type scene)
    {
        var ride = ListRide.Take((ListScene)Activator.CreateInstance(scene)!, BuiltContent.Folder);
        Assert.Equal(1, ride.Reached, 0.001f);
        Assert.Equal(0, ride.Bytes);
    }

    public void Dispose() => FreshServices.Make();
}
