/*
 * Shows the phrases and hints that the fabric makes and lists them in the order of showing, so
 * that one call can later hide them, the latest first.
 */
using System.Numerics;

namespace Tactorix.Meta.Tutorial.Dialogs;

/// <inheritdoc cref="IDialogSystem"/>
public sealed class DialogSystem(IDialogElementFabric dialogElementFabric) : IDialogSystem
{
    private readonly List<IDialogElement> _activeDialogElements = []; // an element that was used twice is listed twice

    public void ShowPhrase(IDialogPhraseData data) => Show(dialogElementFabric.GetPhraseElement(data));

    public void ShowHint(IDialogHintData data, Vector3 position) => Show(dialogElementFabric.GetHintElement(data, position));

    public void HideAllDialogs()
    {
        while (_activeDialogElements is [.., var last])
        {
            // It leaves the list before it is hidden, so an element whose Hide throws isn't met
            // again by the next call.
            _activeDialogElements.RemoveAt(_activeDialogElements.Count - 1);
            if (!SceneObject.Gone(last))
                last.Hide();
        }
    }

    private void Show(IDialogElement element)
    {
        element.Show();
        _activeDialogElements.Add(element);
    }
}
