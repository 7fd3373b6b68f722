using System.Numerics;

namespace Tactorix.Meta.Equipment;

public static class ItemsUtil
{
    /// <summary>Adjusts one item's icon that doesn't fit its card. Scenes contain these settings.</summary>
    public sealed class ItemImageScale
    {
        /// <summary>The icon that this is for.</summary>
        public string spriteName = "";

        /// <summary>Zero leaves the icon's size as it is.</summary>
        public Vector2 scale;

        public Vector3 position;

        /// <summary>In degrees around each axis.</summary>
        public Vector3 rotation;

        /// <summary>Whether the icon takes its sprite's size first.</summary>
        public bool snapBeforeApplyParameters;
    }
}
