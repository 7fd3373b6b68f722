using System.Globalization;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Battle.Screens.UnitInfo;

/// <summary>A changed number that rises and fades. The newest is drawn on top.</summary>
[DefaultBlueprint("Blueprints/UIElements/StatBuffText")]
public sealed class StatBuffText : SceneNode
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger"), BattleTrigger = Animator.Hash("BattleTrigger");
    private static readonly List<StatBuffText> _statBuffTexts = [];

    // From the blueprint, whose animation switches the text off at its end.
    private LabelWidget text_TF = null!;
    private Animator animator = null!;
    private Color _colorGreen = Color.White;
    private Color _colorRed = Color.White;
    private Panel _panel = null!;

    private bool _isPooled = true;

    /// <param name="withPercent">The value is a percentage, with one decimal.</param>
    public static void Show(SceneNode parentObj, float value, bool inBattle, bool withPercent)
    {
        if (BlueprintCreator.CreateDefault<StatBuffText>(parentObj, usePool: true).Live() is not { } text)
            return;
        _statBuffTexts.RemoveAll(other => other == null); // destroyed with their scene
        if (_statBuffTexts.Count > 0)
            text._panel.DepthDelta = _statBuffTexts[^1]._panel.DepthDelta + 1;
        _statBuffTexts.Add(text);
        text.Transform.LocalPosition = default;
        text.text_TF.Text = GetText(value, withPercent);
        text.text_TF.Color = value > 0 ? text._colorGreen : text._colorRed;
        text._isPooled = false;
        text.animator.SetTrigger(inBattle ? BattleTrigger : ShowTrigger);
    }

    /// <summary>Rounds halves to the even neighbour.</summary>
    internal static string GetText(float value, bool withPercent)
    {
        var number = withPercent
            ? MathF.Round(value, 1).ToString("0.#", CultureInfo.InvariantCulture) + "%"
            : MathF.Round(value).ToString("0", CultureInfo.InvariantCulture);
        return value > 0 ? "+" + number : number;
    }

    protected override void OnDisabled()
    {
        _statBuffTexts.Remove(this);
        if (_isPooled)
            return;
        Initializer.WaitForOneFrame(() =>
        {
            if (this == null || _isPooled)
                return;
            _isPooled = true;
            InstantiateHelper.Push(this);
        });
    }
}
