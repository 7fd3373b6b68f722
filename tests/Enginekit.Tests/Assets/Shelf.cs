/*
 * Sample types that the blueprint tests fill from XML, clone and inspect. Their initial values
 * matter: tests tell by them whether a field was filled, carried over or reset.
 */
using System.Numerics;

namespace Enginekit.Tests.Assets;

public enum Wood
{
    Oak,
    Beech,
}

public sealed record Board
{
    /// <summary>
    /// A board without it is reported by BlueprintCheck as "Board needs 'Label'".
    /// </summary>
    public required string Label { get; init; }
    public float Length { get; init; } = 2;
    public IReadOnlyList<int> Marks { get; init; } = [];
}

public abstract class Tool
{
    public int Weight;
}

public sealed class Hammer : Tool
{
    public Wood Handle;
}

public abstract class ShelfBase : Recorder
{
    /// <summary>
    /// Private and in a base class: reflection on Shelf itself does not list it, so the loader must
    /// also search the base types.
    /// </summary>
    private int _inherited = 1;
    public int Inherited => _inherited;
}

/// <summary>A component with every kind of field that blueprints fill.</summary>
public sealed class Shelf : ShelfBase
{
    public Shelf? _next;
    public SceneItem? _item;
    public Transform[] _places = [];
    public List<Board> _boards = [];
    public Dictionary<string, Vector3> _spots = [];
    public Tool? _tool;
    public Curve? _curve;
    public SceneItem? _template;
    public int? _maybe;
    public string _text = "initial";
    /// <summary>
    /// Neither named in a blueprint nor marked, so a clone starts with 1 again, whereas Kept is
    /// carried over.
    /// </summary>
    public int Unnamed = 1;
    [Data] public List<int> Kept = [];
    public int Validations;
    public Wood Wood { get; set; }

    protected override void OnValidated() => Kept.Add(++Validations);
}

public sealed class ShelfSettings : SettingsAsset
{
    public int Count = 3;
    public Color Tint = Color.White;
    public int Loaded;

    /// <summary>
    /// Adds instead of assigning, so that a second call would show.
    /// </summary>
    public override void AfterLoad() => Loaded += Count;
}
