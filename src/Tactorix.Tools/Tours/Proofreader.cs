using System.Numerics;
using System.Text.RegularExpressions;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Config.Texts;

namespace Tactorix.Tools.Tours;

/// <summary>
/// Reads every text on the screen, of both toolkits, and notes those that a player couldn't. Notes buttons that are covered, too.
/// </summary>
internal sealed partial class Proofreader
{
    /// <summary>Pixels, in the window that the game opens with.</summary>
    private const float SmallestFont = 10.5f;

    private const float Slack = 1; // units

    private readonly Dictionary<string, string> _faults = [];

    /// <summary>Each once, where it was first seen.</summary>
    public IEnumerable<string> Faults => _faults.Select(fault => $"{fault.Value}: {fault.Key}");

    public void Read(string place)
    {
        Canvas.UpdateAll();
        foreach (var label in All<LabelWidget>())
            Read(place, label, label.Block, label.LocalRect.Min);
        foreach (var label in All<CanvasText>())
            Read(place, label, label.Block, label.Rect.Rect.Min);
        foreach (var fault in CoveredButtons.Find())
            _faults.TryAdd(fault, place);
    }

    internal static bool CanMoveIntoView(SceneItem item) =>
        item.GetInParents<TickerItem>() != null || item.GetInParents<ScrollRect>() != null || item.GetInParents<WidgetScrollView>() != null;

    internal static List<T> All<T>()
        where T : SceneNode
    {
        var nodes = new List<T>();
        SceneItem.FindNodes(nodes);
        return nodes.FindAll(node => node.Enabled && node.Owner.ActiveInHierarchy);
    }

    private void Read(string place, SceneNode label, TextBlock block, Vector2 corner)
    {
        if (block.Length == 0)
            return;
        var text = block.Shown.ToString();
        foreach (var fault in FaultsOf(block, text).Concat(FaultsOnScreen(label, block, corner)))
            _faults.TryAdd($"{KeyOf(block.Text) ?? "no key"} \"{text}\" {fault}, in {ServedGame.PathOf(label.Owner)}", place);
    }

    private static IEnumerable<string> FaultsOf(TextBlock block, string text)
    {
        if (block.IsCut)
            yield return "is cut";
        if (block.IsWordBroken)
            yield return "breaks inside a word";
        // One line may be higher than its box: a font's line has more air than the letters need.
        if (block.Size2D.X > block.Room.X + Slack || (block.LineCount > 1 && block.Size2D.Y > block.Room.Y + Slack))
            yield return $"overflows its box ({block.Size2D.X:0} x {block.Size2D.Y:0} in {block.Room.X:0} x {block.Room.Y:0})";
        if (Unfinished().Match(text) is { Success: true } raw)
            yield return $"shows a raw {raw.Value}";
        foreach (var letter in text.Where(c => c is not ('\n' or StyledText.PictureMark) && !block.Font!.Has(c)))
            yield return $"lacks the glyph {letter}";
    }

    private static IEnumerable<string> FaultsOnScreen(SceneNode label, TextBlock block, Vector2 corner)
    {
        if (label.Owner.GetInParents<UIRoot>().Live() is not { } root)
            yield break; // it is on the board
        var toScreen = label.Transform.LocalToWorld * root.Transform.WorldToLocal;
        var size = block.FittedSize * Vector3.TransformNormal(Vector3.UnitY, toScreen).Length() * Screen.Height / root.Height;
        // Players' names and numbers are as long as they are.
        if (block.FittedSize < block.Size && size < SmallestFont && KeyOf(block.Text) != null)
            yield return $"is shrunk to {size:0.#} pixels";
        var screen = new Vector2(root.Height * Screen.Width / Screen.Height, root.Height) / 2 + new Vector2(Slack);
        var (first, last) =
            (Vector2.Transform(corner + block.CaretAt(0), toScreen), Vector2.Transform(corner + block.CaretAt(block.Length), toScreen));
        if (Vector2.Max(Vector2.Max(Vector2.Abs(first), Vector2.Abs(last)), screen) != screen && !CanMoveIntoView(label.Owner))
            yield return "leaves the screen";
    }

    /// <summary>The key whose text has most in common with this one, whatever was filled in.</summary>
    private static string? KeyOf(string text) => (
        from key in Localization.instance.GetAllLocalizationKeys()
        let parts = Gap().Split(Localization.Localize(key))
        let common = parts.Sum(part => part.Length)
        where parts.All(text.Contains) && common > text.Length / 3
        orderby common descending
        select key).FirstOrDefault();

    /// <summary>A key, a placeholder, a sum, a choice of endings, or a tag of the other toolkit.</summary>
    [GeneratedRegex(@"#[A-Za-z]\w+|%[A-Za-z][\w-]*%|<\S+>|\w\|\S*|\[[\w/-]+\]")]
    private static partial Regex Unfinished();

    [GeneratedRegex(@"<[^>]+>|%[\w-]+%|\|\S*")]
    private static partial Regex Gap();
}
