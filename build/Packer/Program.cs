using System;

Console.WriteLine("Packer");
