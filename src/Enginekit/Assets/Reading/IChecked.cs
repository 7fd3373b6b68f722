namespace Enginekit;

/// <summary>
/// A component whose settings refer to other parts of its template. The blueprint check calls it once the whole template is read.
/// </summary>
internal interface IChecked
{
    void Check(Action<string> refuse);
}
