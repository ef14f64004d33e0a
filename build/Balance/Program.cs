using System.IO;
using Balance;

// Run by hand after a change of the formulas: dotnet run --project build/Balance
var assets = Path.Combine(args.Length > 0 ? args[0] : Directory.GetCurrentDirectory(), "assets");
if (!Directory.Exists(assets)) throw new DirectoryNotFoundException($"{assets}: start this program in the folder of the repository");
var config = Path.Combine(assets, "config");
Directory.CreateDirectory(Path.Combine(config, "server"));
foreach (var sheet in Sheets.All(assets)) sheet.Write(config);
