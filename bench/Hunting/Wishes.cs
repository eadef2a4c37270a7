namespace Pawstead.Bench;

/// <summary>What stands on the command line behind the measurement: names, and numbers such as "--wolves 1,2".</summary>
sealed class Wishes
{
    readonly List<string> names = [];
    readonly Dictionary<string, int[]> numbers = [];

    public Wishes()
    {
        var words = new Queue<string>(Environment.GetCommandLineArgs().Skip(2));
        while (words.TryDequeue(out var word))
            if (!word.StartsWith("--"))
                names.Add(word);
            else if (words.TryDequeue(out var list))
                numbers[word[2..]] = [.. list.Split(',').Select(int.Parse)];
    }

    public IReadOnlyList<string> Names => names;

    public int[] Numbers(string name, int otherwise) => numbers.GetValueOrDefault(name) ?? [otherwise];
}
