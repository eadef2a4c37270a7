using System.Net;
using System.Text;
using Pawstead.Engine;

namespace Pawstead.Game;

public enum PagePart
{
    Title,
    Heading,
    Paragraph,
    /// <summary>Of a list.</summary>
    Point,
}

/// <summary>
/// What there is to read on a web page: headings, paragraphs and lists, with bold words marked. Everything else on it is passed over,
/// so a page can neither run nor load anything, whoever wrote it.
/// </summary>
public static class Page
{
    // A screen that is laid out sixty times a second cannot show everything that fits into a page.
    const int MostParts = 400, LongestPart = 5000;

    static readonly HashSet<string> blocks =
        ["h1", "h2", "h3", "h4", "p", "div", "section", "ul", "ol", "li", "table", "tr", "blockquote", "pre"];

    /// <summary>One after the other, as they stand on the page. Their texts carry the marks of labels.</summary>
    public static List<(PagePart Part, string Text)> Read(string html)
    {
        var parts = new List<(PagePart, string)>();
        var text = new StringBuilder();
        var kind = PagePart.Paragraph;
        for (var at = 0; at < html.Length && parts.Count < MostParts;)
        {
            var mark = html.IndexOf('<', at);
            Add_Words(text, html.AsSpan(at..(mark < 0 ? html.Length : mark)));
            if (mark < 0)
                break;
            at = Take_Mark(html, mark, out var name);
            switch (name)
            {
                case "b" or "strong": text.Append("<b>"); break;
                case "/b" or "/strong": text.Append("</b>"); break;
                case "br": text.Append('\n'); break;
                case "h1": Begin(PagePart.Title); break;
                case "h2" or "h3" or "h4": Begin(PagePart.Heading); break;
                case "li": Begin(PagePart.Point); break;
                default:
                    if (blocks.Contains(name.TrimStart('/')))
                        Begin(PagePart.Paragraph);
                    break;
            }
        }
        Begin(PagePart.Paragraph);
        return parts;

        void Begin(PagePart next)
        {
            var read = $"{text}".Trim();
            if (read.Replace("<b>", "").Replace("</b>", "") != "")
                parts.Add((kind, read));
            text.Clear();
            kind = next;
        }
    }

    /// <summary>Letters as they are meant, with single blanks between the words.</summary>
    static void Add_Words(StringBuilder text, ReadOnlySpan<char> raw)
    {
        foreach (var letter in WebUtility.HtmlDecode(raw.ToString()))
        {
            if (text.Length >= LongestPart)
                return;
            if (!char.IsWhiteSpace(letter))
                text.Append(letter == '<' ? "<<" : letter);
            else if (text.Length > 0 && text[^1] is not (' ' or '\n'))
                text.Append(' ');
        }
    }

    /// <summary>Reads the name of a mark and gives the place behind it. What is not meant to be read is left out with its mark.</summary>
    static int Take_Mark(string html, int mark, out string name)
    {
        name = "";
        if (html.AsSpan(mark).StartsWith("<!--"))
            return Behind(html, "-->", mark);
        var end = Behind(html, ">", mark);
        var words = html.AsSpan((mark + 1)..end).TrimEnd('>').TrimEnd('/');
        var length = words.IndexOfAny(' ', '\n', '\t');
        name = (length < 0 ? words : words[..length]).ToString().ToLowerInvariant();
        return name is "script" or "style" or "title" or "template" ? Behind(html, ">", Behind(html, $"</{name}", mark)) : end;
    }

    static int Behind(string html, string what, int from) =>
        html.IndexOf(what, from, StringComparison.OrdinalIgnoreCase) is >= 0 and var found ? found + what.Length : html.Length;
}
