using System.IO;
using Brisvale.Builder;

// build [--sharp]: packs content/ into out/content/. check: loads all of content/ and names what is wrong.
string root = Root();
string content = Path.Combine(root, "content"), output = Path.Combine(root, "out", "content");
switch (args)
{
    case ["build", .. var rest]:
        var build = new Build(root, content, output, rest is ["--sharp"] ? 2 : 1);
        build.Run();
        // In this form a build shows them with file and line, and goes on.
        foreach (string fault in build.Faults) Console.WriteLine($"{fault.Replace(": ", ": warning : ")}");
        return 0;
    default:
        Console.Error.WriteLine("usage: build [--sharp]");
        return 2;
}

static string Root()
{
    string? folder = AppContext.BaseDirectory;
    while (folder != null && !File.Exists(Path.Combine(folder, "Brisvale.slnx"))) folder = Path.GetDirectoryName(folder);
    return folder ?? throw new DirectoryNotFoundException("The builder runs inside the project's folder.");
}
