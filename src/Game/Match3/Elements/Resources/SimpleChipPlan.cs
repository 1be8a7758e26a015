namespace Match3Engine.Builder.Resource;

/// <summary>Sets of pictures for the plain chips.</summary>
public enum SimpleChipPlan
{
    Default = 0,
    Tindle = 1,
    Marrowby = 2,
    Plover = 3,
    Fenwick = 4,
    Oakum = 5,
    Candy = 6,
    Test_0 = 7,
    Test_1 = 8,
    Test_2 = 9,
}
