namespace Pawstead.Desktop;

/// <summary>Letters as wide as they are drawn.</summary>
sealed class MeasuredTypeface(FontFile regular, FontFile bold) : Typeface
{
    public override float Advance(char letter, bool isBold) => (isBold ? bold : regular).Of(letter).Advance(letter);
}
