using System.Numerics;

namespace Enginekit;

/// <summary>What a camera draws as one unit, in the order of <see cref="SortingOrder"/>, then <see cref="Rank"/>, depth and age.</summary>
internal interface IDrawn
{
    int SortingOrder { get; }
    DrawRank Rank { get; }

    /// <summary>Belongs to <see cref="Drawing"/>.</summary>
    bool Listed { get; set; }

    void Draw(Painter painter);
}

/// <summary>Drawing order among things with the same sorting order.</summary>
internal enum DrawRank
{
    Panel,
    Canvas,
    Other,
}

/// <summary>A component that cuts everything drawn below its item to a rectangle.</summary>
internal interface IClips
{
    /// <summary>Narrows the painter's clip by one <see cref="Painter.PushClip"/>, or leaves it as it is.</summary>
    void Clip(Painter painter);

    /// <summary>Whether it leaves a point of the world to see.</summary>
    bool Shows(Vector3 at);
}
