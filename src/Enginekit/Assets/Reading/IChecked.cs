namespace Enginekit;

/// <summary>A component whose settings name things that only the whole template can answer for; the blueprint check asks it.</summary>
internal interface IChecked
{
    void Check(Action<string> refuse);
}
