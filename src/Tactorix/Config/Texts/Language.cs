namespace Tactorix.Config.Texts;

/// <summary>The supported languages. <see cref="No"/> means that none is chosen.</summary>
public enum Language
{
    No = 0,
    English = 1,
    Russian = 2,
    Spanish = 3,
    German = 4,
    French = 5,
    Portuguese = 6,
    Italian = 7,
    Japanese = 8,
    Korean = 9,
    Chinese = 10,
}
