/*
 * Opens the scene's file in the content folder and lets BlueprintReader fill the scene from it.
 */
namespace Enginekit;

/// <summary>Fills scenes from "scenes/NAME.xml"; a scene without a file begins empty.</summary>
internal static class SceneFiles
{
    public static void Read(Scene scene)
    {
        var file = Path.Combine(Engine.Settings.ContentFolder, "scenes", scene.Name + ".xml");
        if (File.Exists(file))
        {
            using var stream = File.OpenRead(file);
            BlueprintReader.ReadScene(scene, $"scenes/{scene.Name}.xml", stream);
        }
        else if (Engine.Settings.Scenes.Contains(scene.Name) && Engine.Settings.ContentFolder.Length > 0)
        {
            // Only a scene listed in the settings is reported as missing, and only if a content
            // folder is set.
            Log.Error($"There is no scene '{scene.Name}' in the content.");
        }
    }
}
