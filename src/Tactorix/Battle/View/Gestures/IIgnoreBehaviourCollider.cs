using System.Numerics;

namespace Tactorix.Battle.View.Gestures;

/// <summary>A screen area that keeps touches from the registered behaviours.</summary>
public interface IIgnoreBehaviourCollider
{
    /// <param name="screenPosition">In pixels.</param>
    bool Collide(Vector3 screenPosition);
}
