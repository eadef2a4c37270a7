namespace Pawstead.Game;

/// <summary>A region of the world where servers stand, and the name by which they know it.</summary>
public sealed record RegionWords(string Token, Text Region, Text City);

public static partial class Texts
{
    public static readonly Text ChooseServer = new("서버 선택", "Choose a server");

    public static readonly IReadOnlyList<RegionWords> Regions =
    [
        new("asia", new("아시아", "Asia"), new("싱가포르", "Singapore")),
        new("au", new("호주", "Australia"), new("멜버른", "Melbourne")),
        new("cae", new("캐나다", "Canada"), new("몬트리올", "Montreal")),
        new("eu", new("유럽", "Europe"), new("암스테르담", "Amsterdam")),
        new("in", new("인도", "India"), new("센네이", "Chennai")),
        new("jp", new("일본", "Japan"), new("도쿄", "Tokyo")),
        new("ru", new("러시아", "Russia"), new("모스크바", "Moscow")),
        new("rue", new("동부 러시아", "Russia east"), new("하바로프스크", "Khabarovsk")),
        new("sa", new("남아메리카", "South America"), new("상파울루", "Sao Paulo")),
        new("kr", new("대한민국", "South Korea"), new("서울", "Seoul")),
        new("us", new("미국, 동부", "USA East"), new("워싱턴", "Washington")),
        new("usw", new("미국, 서부", "USA West"), new("새너제이", "San Jose")),
    ];
}
