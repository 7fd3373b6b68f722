using System.Text.RegularExpressions;
using Tactorix.Config.Tables;

namespace Tactorix.Foundation.Util;

// Records as XML texts. The tags carry the names of our classes; other names can take their place.
public static partial class MyUtil
{
    private const string DocumentTag = "DocumentElement";

    /// <param name="obj">A record or a list of records.</param>
    /// <param name="replaceDocumentTag">Calls the outermost tag "DocumentElement".</param>
    /// <param name="elementsTagToReplace">The name for the tags of the records; empty leaves them.</param>
    public static string ObjectToString(object obj, bool replaceDocumentTag = false, string elementsTagToReplace = "")
    {
        var (document, element) = TagsOf(obj.GetType());
        var text = XmlUtility.Obj2XmlStr(obj);
        if (replaceDocumentTag)
            text = RenameTag(text, document, DocumentTag);
        return elementsTagToReplace.Length > 0 ? RenameTag(text, element, elementsTagToReplace) : text;
    }

    /// <summary>Reads what <see cref="ObjectToString"/> has written with the same names.</summary>
    /// <param name="obj_string">The text; the empty one gives a new record.</param>
    /// <param name="trace">Has no effect.</param>
    public static T? StringToObject<T>(
        string obj_string, bool replaceDocumentTag = false, bool trace = false, string elementsTagToReplace = "")
        where T : class, new()
    {
        var (document, element) = TagsOf(typeof(T));
        if (replaceDocumentTag)
            obj_string = RenameTag(obj_string, DocumentTag, document);
        if (elementsTagToReplace.Length > 0)
            obj_string = RenameTag(obj_string, elementsTagToReplace, element);
        return XmlUtility.XmlStr2Obj<T>(obj_string);
    }

    private static (string Document, string Element) TagsOf(Type type)
    {
        var element = type.IsArray ? type.GetElementType()! : type.IsGenericType ? type.GetGenericArguments()[0] : null;
        return element == null ? (type.Name, type.Name) : ($"ArrayOf{element.Name}", element.Name);
    }

    private static string RenameTag(string xml, string from, string to) => Regex.Replace(xml, $@"(?<=</?){from}(?=[\s/>])", to);
}
