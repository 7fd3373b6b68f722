/*
 * Collects the classes that carry DefaultBlueprintAttribute themselves, not by inheritance, and
 * looks into the blueprint that each one names. The engine must run first, because the blueprints
 * come from its content folder.
 */
using System.Reflection;
using Enginekit.Platform.Headless;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Desktop.Tests;

public sealed class TemplateTests
{
    [Fact]
    public void Every_pooled_class_has_its_template()
    {
        var classes = typeof(DefaultBlueprintAttribute).Assembly.GetTypes()
            .Where(type => type.IsDefined(typeof(DefaultBlueprintAttribute), inherit: false)).ToList();
        Engine.Start(new HeadlessHost(), new() { ContentFolder = BuiltContent.Folder });
        try
        {
            Assert.NotEmpty(classes);
            Assert.Empty(classes.Where(type => !HasTemplate(type)).Select(type => type.Name));
        }
        finally
        {
            Engine.Shutdown();
        }
    }

    /// <summary>
    /// A blueprint that can't be loaded leaves the list empty and counts as missing; a node of a
    /// derived class is enough.
    /// </summary>
    private static bool HasTemplate(Type type)
    {
        var nodes = new List<SceneNode>();
        if (Resources.Load<SceneItem>(type.GetCustomAttribute<DefaultBlueprintAttribute>()!.Path) is { } template)
            template.GetAll(nodes);
        return nodes.Exists(type.IsInstanceOfType);
    }
}
