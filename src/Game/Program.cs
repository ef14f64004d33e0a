using System;

Console.WriteLine("Sprigchest");
