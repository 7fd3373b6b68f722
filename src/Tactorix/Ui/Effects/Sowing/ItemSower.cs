using System.Numerics;

namespace Tactorix.Ui.Effects.Sowing;

/// <param name="itemLength">The item's nominal distance along the path, from its kind's spacing alone.</param>
public delegate void ItemAction<in T>(T item, float itemLength);

/// <summary>Places copies of items along the spline on its own item, such as a dotted path. The same seed gives the same layout.</summary>
public sealed class ItemSower : SceneNode
{
    private const double Slack = 0.0001; // makes room for the last counted item; a double, since a float loses it on long paths
    private const float AppearTime = 0.9f, FadeTime = 0.5f;

    [Data] private int randomSeed;
    [Data] private int editorSowCount = 5;
    [Data] private List<ItemSowData> SowData = [];

    private readonly Dictionary<ItemSowData, List<SceneItem>> _blueprints = [];
    private bool _toUpdate = true;
    private Tween? _appearing;

    public Spline Spline => Get<Spline>()!;

    /// <summary>The spacing of counted kinds in the last layout.</summary>
    public float levelDistance { get; private set; }

    public void Sow() => Sow(editorSowCount);

    /// <summary>Replaces all placed items.</summary>
    /// <exception cref="ArgumentException">A kind has a spacing that would never reach the end of the path.</exception>
    public void Sow(int count)
    {
        var (spline, kinds) = (Spline, SowData.FindAll(kind => kind.blueprint != null));
        var even = spline.Length / (count - 1d) - Slack; // endless for a single item
        if (kinds.Find(kind => (kind.counted ? even : kind.spacing + MathF.Min(kind.spacingRange, 0)) <= 0) is { } stuck)
            throw new ArgumentException($"{Name}: \"{stuck.blueprint!.Name}\" needs a spacing above 0, or a count above 0.");
        Clear();
        levelDistance = (float)even;
        var chance = new Random(randomSeed); // not the game's generator: seeding it would make later results predictable
        var end = spline.Length * (1 + 1e-6); // tolerance of the measured length
        foreach (var kind in kinds)
        {
            var items = _blueprints[kind] = [];
            for (var at = 0d; at <= end; at += kind.counted ? even : kind.spacing + chance.NextSingle() * kind.spacingRange)
                items.Add(Place(kind, spline, (float)at, chance));
        }
    }

    public void Clear()
    {
        _appearing?.Kill();
        foreach (var item in _blueprints.Values.SelectMany(items => items))
            Destroy(item);
        _blueprints.Clear();
    }

    /// <summary>Fades the items in one after another. Each call reverses the order; the first starts at the end.</summary>
    public void AnimateAppear()
    {
        Owner.SetActive(true);
        _appearing?.Kill();
        foreach (var row in _blueprints.Values)
            row.Reverse();
        var items = SowData.SelectMany(ItemsOf).ToList();
        var appearing = new Sequence();
        for (var i = 0; i < items.Count; i++)
        {
            var (item, at) = (items[i], AppearTime * i / Math.Max(1, items.Count - 1));
            item.SetActive(false);
            appearing
                .InsertCallback(at, () => item.SetActive(true))
                .Insert(at, Tween.Float(() => 0, alpha => SetAlpha(item, alpha), 1, FadeTime));
        }
        _appearing = appearing.SetTarget(this);
    }

    /// <summary>Returns the components of the first kind that has them.</summary>
    public List<T> GetItems<T>()
        where T : class => ItemsOf(SowData.Find(kind => !Gone(kind.blueprint.Live()?.Get<T>()))).ConvertAll(item => item.Get<T>()!);

    /// <summary>Runs the action on the items of the first kind whose name contains the text.</summary>
    public void ExecuteItemActions<T>(string itemName, ItemAction<T> action)
        where T : class
    {
        var kind = SowData.Find(kind => kind.blueprint != null && kind.blueprint.Name.Contains(itemName, StringComparison.Ordinal));
        foreach (var (i, item) in ItemsOf(kind).Index())
            action(item.Get<T>()!, kind!.spacing * i);
    }

    protected override void OnStarted() => Spline.Changed += () => _toUpdate = true;

    protected override void OnFrame()
    {
        var isDue = _toUpdate;
        _toUpdate = false;
        if (isDue && Spline.EditMode)
            Sow();
    }

    private static void SetAlpha(SceneItem item, float alpha)
    {
        if (item.Get<Panel>() is { } panel)
            panel.Alpha = alpha;
        else
            item.Get<Widget>().Live()?.Alpha = alpha;
    }

    private List<SceneItem> ItemsOf(ItemSowData? kind) => kind != null && _blueprints.TryGetValue(kind, out var items) ? items : [];

    /// <summary>Layouts depend on the order in which random numbers are drawn: scale, rotation, offset.</summary>
    private SceneItem Place(ItemSowData kind, Spline spline, float at, Random chance)
    {
        var place = Blueprint.Clone(kind.blueprint!, Transform).Transform;
        var along = spline.TangentAt(at);
        place.LocalPosition = spline.LocationAt(at);
        place.LocalRotation = Quaternion.Identity;
        place.LocalScale = new(kind.scale + chance.NextSingle() * kind.scaleRange);
        if (!spline.Is2D && kind.isRandomYaw)
            place.LocalEuler = new(0, 0, chance.Next(-180, 180));
        else if (!spline.Is2D)
            // Its right points along the path.
            place.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(along.X, along.Z) - MathF.PI / 2);
        place.Position += new Vector3(
            along.Z, along.Y, -along.X) * (kind.offset + chance.NextSingle() * kind.offsetRange * (kind.offset < 0 ? -1 : 1));
        return place.Owner;
    }
}
