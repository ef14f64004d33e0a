namespace Engine;

public static class Rng
{
    static System.Random source = new();

    public static void Seed(int seed) => source = new System.Random(seed);

    public static int Next(int from, int below) => below <= from ? from : source.Next(from, below);

    public static float Next(float from, float upTo) => from + (upTo - from) * source.NextSingle();
}
