using System.Numerics;

namespace Tactorix.Battle.View.Gestures;

/// <summary>A place on the screen where touches don't reach the behaviours below.</summary>
public interface IIgnoreBehaviourCollider
{
    /// <param name="screenPosition">In pixels.</param>
    bool Collide(Vector3 screenPosition);
}
