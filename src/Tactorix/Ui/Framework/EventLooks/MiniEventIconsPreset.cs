using System.Numerics;
using Tactorix.Config.Screens;

namespace Tactorix.Ui.Framework.EventLooks;

/// <summary>Places and sizes of the icons of events.</summary>
public interface IMiniEventIconsPreset
{
    /// <summary>Returns the first icon if the tables don't have this one.</summary>
    MiniEventIconsPreset.MiniEventIconData GetIconData(string iconName);

    void UnloadAllBundles();
}

/// <inheritdoc cref="IMiniEventIconsPreset"/>
public sealed class MiniEventIconsPreset(IVisualHelpersDataProvider dataProvider)
    : VisualHelperBase<List<MiniEventIconsPreset.MiniEventIconData>>(dataProvider), IMiniEventIconsPreset
{
    public override string Name => "MiniEventIconsPreset";

    public MiniEventIconData GetIconData(string iconName)
    {
        if (Document.Find(icon => icon.iconName == iconName) is { } found)
            return found;
        MyUtil.DevLogError("No icon data for " + iconName);
        return Document[0];
    }

    /// <summary>The names are those of the tables.</summary>
    public sealed class MiniEventIconData
    {
        public string iconName = "";
        public Vector2 position;
        public Vector2 size;
    }
}
