using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Pawstead.Engine;
using Pawstead.Game;
using Text = Pawstead.Game.Text;

namespace Pawstead.Tests;

public partial class TextsTests
{
    [Fact]
    public void Every_text_exists_in_both_languages()
    {
        var texts = typeof(Texts).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .SelectMany(static field => Within(field.GetValue(null)).Select(text => (field.Name, Text: text))).ToList();
        Assert.NotEmpty(texts);
        Assert.All(texts, static one =>
        {
            var (name, text) = one;
            Assert.True(Hangul().IsMatch(text.Korean), $"{name} has no Korean text: {text.Korean}");
            Assert.True(text.English.Any(char.IsLetter) && !Hangul().IsMatch(text.English), $"{name} has no English text: {text.English}");
            Assert.Equal(Values(text.English), Values(text.Korean));
        });
    }

    [Theory]
    [InlineData(Language.Korean, "예")]
    [InlineData(Language.Japanese, "Yes")]
    [InlineData(Language.Other, "Yes")]
    public void The_game_speaks_the_players_language(Language language, string yes)
    {
        using var world = new World { Language = language };
        Assert.Equal(yes, world.Say(Texts.Yes));
    }

    [Theory]
    [InlineData(12345678, "천이백삼십사만오천육백칠십팔")]
    [InlineData(1201000, "백이십만천")]
    [InlineData(10000, "일만")]
    [InlineData(300000001, "삼억일")]
    [InlineData(0, "")]
    public void Numbers_have_Korean_words(ulong number, string words) => Assert.Equal(words, ChangeNK.Number2Hangle(number));

    static IEnumerable<Text> Within(object? value) => value switch
    {
        Text text => [text],
        null or string => [],
        IDictionary table => table.Values.Cast<object>().SelectMany(Within),
        IEnumerable list => list.Cast<object>().SelectMany(Within),
        _ => value.GetType().GetProperties().Select(property => property.GetValue(value)).OfType<Text>(),
    };

    static IEnumerable<string> Values(string text) => Places().Matches(text).Select(static match => match.Value).Order();

    [GeneratedRegex("[가-힣]")] private static partial Regex Hangul();
    [GeneratedRegex(@"\{\d")] private static partial Regex Places();
}
