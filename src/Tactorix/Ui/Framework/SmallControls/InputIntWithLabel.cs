using System.Globalization;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.SmallControls;

/// <summary>A number that turns into a text field when it is clicked. Return or a click elsewhere ends the edit.</summary>
public sealed class InputIntWithLabel : SceneNodeExt
{
    // From the blueprint.
    private WidgetInput input = null!;
    private SceneItem fieldButton = null!;
    private LabelWidget inputLabel = null!;

    private bool _isEditing, _isSubmitted;

    /// <summary>The last whole number that was typed.</summary>
    public int Quantity { get; private set; } = 1;

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(fieldButton, Edit);
        input.OnSubmit += () => _isSubmitted = true;
    }

    private void Edit()
    {
        if (_isEditing)
            return;
        _isEditing = true;
        _isSubmitted = false;
        input.Owner.SetActive(true);
        input.Value = inputLabel.Text;
        input.IsSelected = true;
        Initializer.WaitForCondition(() => this == null || !input.IsSelected, EndEdit); // Return lets the field go as well
    }

    private void EndEdit()
    {
        if (this == null)
            return;
        _isEditing = false;
        if (!_isSubmitted)
            input.Submit();
        if (int.TryParse(input.Value, CultureInfo.InvariantCulture, out var typed))
            Quantity = typed;
        inputLabel.Text = Quantity.ToString(CultureInfo.InvariantCulture); // shows what was understood, not what was typed
        input.Owner.SetActive(false);
    }
}
